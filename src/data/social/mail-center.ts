export class MailCenter {
  SetData(): void {}
  Clear(): void {}
}
