import type {
  HttpReply,
  HttpRequest,
  KeyValueStore,
  SocketOpener,
  TextField,
} from '../../../engine/platform/platform.ts';

/** Progress of a download: 0 to 100, and the number of bytes if known. */
export type Transfer = (percent: number, written?: number, expected?: number) => void;

export interface MiniSystemInfo {
  platform: string;
  system: string;
  brand: string;
  model: string;
  screenWidth: number;
  screenHeight: number;
  /** Version of the platform's library. */
  sdkVersion: string;
  /** Version of the platform's app, such as "8.0.5". */
  appVersion: string;
}

export interface LaunchOptions {
  scene?: string | number;
  query?: Record<string, string>;
}

export interface MiniUserInfo {
  userInfo: Record<string, unknown>;
  rawData?: string;
  signature?: string;
  encryptedData?: string;
  iv?: string;
}

export interface InnerAudio {
  autoplay: boolean;
  loop: boolean;
  volume: number;
  src: string;
  obeyMuteSwitch: boolean;
  /** Start position in seconds. */
  startTime: number;
  stop(): void;
  destroy(): void;
  onEnded(listener: () => void): void;
  onError(listener: (error: { code: number; message: string }) => void): void;
}

/** A native button that the platform shows above the game. */
export interface PlatformButton<Tapped = void> {
  show(): void;
  destroy(): void;
  onTap(listener: (result: Tapped) => void): void;
}

export interface Place {
  left: number;
  top: number;
  width: number;
  height: number;
}

export interface Modal {
  title: string;
  content: string;
  showCancel?: boolean;
  confirmText?: string;
  confirmColor?: string;
}

export interface KeyboardOptions {
  /** The text to begin with. */
  text: string;
  /** Maximum number of characters; 0 for no limit. */
  maxLength: number;
  kind: TextField['kind'];
}

export interface Share {
  title?: string;
  imageUrl?: string;
  imageUrlId?: string;
  imagePreviewUrl?: string;
  query?: string;
}

/**
 * Everything that the game needs from a messaging platform on which it runs as a mini-game. The platform's binding,
 * whose promises reject where the platform reports a failure, must be in the global `miniGame` before the game
 * starts.
 */
export interface MiniGameRuntime {
  systemInfo(): MiniSystemInfo;
  launchOptions(): LaunchOptions;
  onShow(listener: () => void): void;
  onHide(listener: () => void): void;
  /** Errors of scripts, and unhandled rejections. */
  onError(listener: (error: { message: string; stack?: string }) => void): void;
  keepScreenOn(): Promise<void>;
  setDebug(isOn: boolean): void;
  restart(): void;
  exit(): Promise<void>;
  /** For platforms that download new versions by themselves; null for others. */
  readonly updates: {
    onFound(listener: () => void): void;
    onReady(listener: () => void): void;
    apply(): void;
  } | null;

  // --- The player

  /** A code with which a server can look up the account. It reveals only the account's id and needs no permission. */
  login(): Promise<{ code?: string; message?: string }>;
  checkSession(): Promise<void>;
  userInfo(): Promise<MiniUserInfo>;
  /** The permissions that the player has granted. */
  settings(): Promise<Record<string, boolean>>;
  openSettings(): Promise<Record<string, boolean>>;
  authorize(scope: string): Promise<void>;
  /** Its listener receives null if the player refuses. */
  userInfoButton(style: Place & Record<string, unknown>): PlatformButton<MiniUserInfo | null>;

  // --- Files

  /** Folder for files of the game. */
  readonly userFolder: string;
  loadSubPackage(name: string, progress: Transfer): Promise<void>;
  /** Resolves to the path of a temporary file. */
  download(url: string, timeout: number, progress: Transfer): Promise<string>;
  unzip(file: string, folder: string): Promise<void>;
  access(path: string): Promise<void>;
  /** Also creates missing parent folders. */
  makeFolder(path: string): Promise<void>;
  /** Removes a folder with its contents. */
  removeFolder(path: string): Promise<void>;
  read(path: string): Promise<ArrayBuffer>;
  readonly storage: KeyValueStore;

  // --- Network and sound

  request(request: HttpRequest): Promise<HttpReply>;
  readonly sockets: SocketOpener;
  innerAudio(): InnerAudio;
  obeyMuteSwitch(): void;
  onAudioInterruption(begin: () => void, end: () => void): void;

  // --- Keyboard

  /** Opens the keyboard, with a line above it that shows the text. Replaces one that is open. */
  showKeyboard(options: KeyboardOptions): Promise<void>;
  hideKeyboard(): Promise<void>;
  /** Its listener receives the whole text after each change. */
  onKeyboardInput(listener: (text: string) => void): void;
  onKeyboardClose(listener: () => void): void;

  // --- Dialogs and other programs

  toast(text: string, duration: number, icon: string): void;
  /** Resolves to whether the player has confirmed. */
  modal(options: Modal): Promise<boolean>;
  showLoading(title: string, mask: boolean): Promise<void>;
  hideLoading(): Promise<void>;
  copy(text: string): Promise<void>;
  openMiniProgram(options: MiniProgram): Promise<unknown>;
  /** Enables all entries of the platform's share menu. `onShare` returns what is shared. */
  shareMenu(onShare: (target: 'chat' | 'timeline') => Share): Promise<void>;
  share(what: Share): void;
  gameClubButton(place: Place, icon: string): PlatformButton;

  // --- Payments, advertisements and services

  /** Version of the mini-game as published on the platform. */
  accountInfo(): { version?: string };
  /** Resolves when the player has paid. The fields of an order differ between platforms. */
  pay(order: Record<string, string | number>): Promise<void>;
  rewardedVideo(unit: string): RewardedVideo;
  /** Resolves to "accept" for each message that the player wants to receive. */
  subscribe(templates: readonly string[]): Promise<Record<string, string>>;
  customerService(options: Record<string, unknown>): Promise<void>;
  previewImage(url: string): Promise<void>;
  gameClubData(types: readonly unknown[]): Promise<Record<string, unknown>>;
}

export interface RewardedVideo {
  load(): Promise<void>;
  show(): Promise<void>;
  /** Replaces the previous listener. */
  onClose(listener: (result?: { isEnded: boolean }) => void): void;
}

export interface MiniProgram {
  appId: string;
  path?: string;
  envVersion?: string;
}
