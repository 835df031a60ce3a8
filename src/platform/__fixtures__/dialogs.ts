type Dialog = { title: string; buttons: Record<string, () => void>; onDismissed?: () => void };
type Named = Record<string, string | undefined>;

/** The phones' own dialogs. */
export class Dialogs {
  /** The newest is the last one. */
  open: Dialog[] = [];
  /** Another app is in front. */
  isBehind = false;

  /** Presses a button of the newest dialog. Says whether it has one of that name. */
  press(name: string) {
    const action = this.open.at(-1)?.buttons[name];
    if (action) this.open.pop();
    action?.();
    return !!action;
  }

  /** A tap beside the dialog closes it on Android, and so does a change of the font size. */
  close = () => this.open.pop()?.onDismissed?.();

  /**
   * DialogModule.kt and AlertFragment.kt: a dialog closes the one before it, whose owner hears the same as after a tap
   * beside it. One that is asked for while the app lies behind never opens, and nobody hears of that.
   */
  readonly android = {
    getConstants: () => ({
      buttonClicked: 'buttonClicked',
      dismissed: 'dismissed',
      buttonPositive: -1,
      buttonNegative: -2,
      buttonNeutral: -3,
    }),
    showAlert: (
      { title = '', buttonPositive, buttonNegative, buttonNeutral }: Named,
      _failed: () => void,
      done: (action: string, key?: number) => void,
    ) => {
      if (this.isBehind) return;
      const before = this.open.pop();
      const names = [buttonPositive, buttonNegative, buttonNeutral];
      const buttons = names.flatMap((name, at) =>
        name ? [[name, () => done('buttonClicked', -1 - at)] as const] : [],
      );
      this.open.push({
        title,
        buttons: Object.fromEntries(buttons),
        onDismissed: () => done('dismissed'),
      });
      before?.onDismissed?.();
    },
  };

  /** RCTAlertManager.mm: dialogs lie over each other until each is answered. */
  readonly iphone = {
    alertWithArgs: (
      { title, buttons }: { title: string; buttons: Record<string, string>[] },
      done: (key: number) => void,
    ) => {
      const named = buttons.flatMap((button) => Object.entries(button));
      this.open.push({
        title,
        buttons: Object.fromEntries(named.map(([key, name]) => [name, () => done(Number(key))])),
      });
    },
  };
}
