/**
 * A form of its own within the product check dialog, for what the keypad cannot take. Its input is the
 * `product`. It is shown in the dialog's column and has no margins of its own. The dialog shows the product above
 * it and has the buttons Done and Close: a tap on one of them asks the form.
 */
export interface EntryForm {
  /**
   * Stores the entry in the visit, with the quantity that was typed. False: nothing was stored and the user
   * knows why; the dialog then stays open.
   */
  done(quantity: string): boolean | Promise<boolean>;
  /** The dialog closes without storing: lets go of the files that no entry names. */
  close(): void;
}
