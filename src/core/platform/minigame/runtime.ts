import type {
  HttpReply,
  HttpRequest,
  KeyValueStore,
  SocketOpener,
} from '../../../engine/platform/platform.ts';

/** So far: 0 to 100, and bytes where they are known. */
export type Transfer = (percent: number, written?: number, expected?: number) => void;

export interface MiniSystemInfo {
  platform: string;
  system: string;
  brand: string;
  model: string;
  screenWidth: number;
  screenHeight: number;
  /** Of the platform's own library. */
  sdkVersion: string;
  /** Of the platform's app, such as "8.0.5". */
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
  /** Seconds into the sound at which it begins. */
  startTime: number;
  stop(): void;
  destroy(): void;
  onEnded(hear: () => void): void;
  onError(hear: (error: { code: number; message: string }) => void): void;
}

/** A button of the platform's own, above the game. */
export interface PlatformButton<Tapped = void> {
  show(): void;
  destroy(): void;
  onTap(hear: (result: Tapped) => void): void;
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

export interface Share {
  title?: string;
  imageUrl?: string;
  imageUrlId?: string;
  imagePreviewUrl?: string;
  query?: string;
}

/**
 * All that the game asks of a messaging platform on which it runs as a mini-game. A binding to the platform's own
 * calls, which fail where those report a failure, is put into the global `miniGame` before the game starts.
 */
export interface MiniGameRuntime {
  systemInfo(): MiniSystemInfo;
  launchOptions(): LaunchOptions;
  onShow(hear: () => void): void;
  onHide(hear: () => void): void;
  /** Of scripts, and of promises that nobody has caught. */
  onError(hear: (error: { message: string; stack?: string }) => void): void;
  keepScreenOn(): Promise<void>;
  setDebug(isOn: boolean): void;
  restart(): void;
  exit(): Promise<void>;
  /** The platform fetches new versions by itself; null where it doesn't. */
  readonly updates: {
    onFound(hear: () => void): void;
    onReady(hear: () => void): void;
    apply(): void;
  } | null;

  // --- The player

  /** The code by which a server can ask who plays. It needs the account's id alone: no permission of the player's. */
  login(): Promise<{ code?: string; message?: string }>;
  checkSession(): Promise<void>;
  userInfo(): Promise<MiniUserInfo>;
  /** What the player has allowed. */
  settings(): Promise<Record<string, boolean>>;
  openSettings(): Promise<Record<string, boolean>>;
  authorize(scope: string): Promise<void>;
  /** Tells null when the player refuses. */
  userInfoButton(style: Place & Record<string, unknown>): PlatformButton<MiniUserInfo | null>;

  // --- Files

  /** Where the game may keep some. */
  readonly userFolder: string;
  loadSubPackage(name: string, progress: Transfer): Promise<void>;
  /** Answers the path of a file that doesn't stay. */
  download(url: string, timeout: number, progress: Transfer): Promise<string>;
  unzip(file: string, folder: string): Promise<void>;
  access(path: string): Promise<void>;
  makeFolder(path: string): Promise<void>;
  removeFolder(path: string): Promise<void>;
  read(path: string): Promise<ArrayBuffer>;
  readonly storage: KeyValueStore;

  // --- Network and sound

  request(request: HttpRequest): Promise<HttpReply>;
  readonly sockets: SocketOpener;
  innerAudio(): InnerAudio;
  obeyMuteSwitch(): void;
  onAudioInterruption(begin: () => void, end: () => void): void;

  // --- Boxes, and other programs

  toast(text: string, duration: number, icon: string): void;
  /** Answers whether the player has confirmed. */
  modal(options: Modal): Promise<boolean>;
  showLoading(title: string, mask: boolean): Promise<void>;
  hideLoading(): Promise<void>;
  copy(text: string): Promise<void>;
  hideKeyboard(): Promise<void>;
  openMiniProgram(options: MiniProgram): Promise<unknown>;
  /** Shows all entries of its menu; the handler returns what is shared. */
  shareMenu(onShare: (target: 'chat' | 'timeline') => Share): Promise<void>;
  share(what: Share): void;
  gameClubButton(place: Place, icon: string): PlatformButton;

  // --- The shop

  /** Of the mini-game itself, as the platform has published it. */
  accountInfo(): { version?: string };
  /** Ends when the player has paid; what an order needs differs between platforms. */
  pay(order: Record<string, string | number>): Promise<void>;
  rewardedVideo(unit: string): RewardedVideo;
  /** Answers "accept" for each message that the player wants to get. */
  subscribe(templates: readonly string[]): Promise<Record<string, string>>;
  customerService(options: Record<string, unknown>): Promise<void>;
  previewImage(url: string): Promise<void>;
  gameClubData(types: readonly unknown[]): Promise<Record<string, unknown>>;
}

export interface RewardedVideo {
  load(): Promise<void>;
  show(): Promise<void>;
  /** In place of whoever heard it before. */
  onClose(hear: (result?: { isEnded: boolean }) => void): void;
}

export interface MiniProgram {
  appId: string;
  path?: string;
  envVersion?: string;
}
