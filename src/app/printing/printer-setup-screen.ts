/*
 * Lets the user set up the receipt printer and stores the choice through ChosenPrinter. The
 * signals hold the form: the brand comes first, since it decides how printers are searched for,
 * and a change of brand empties the rest. A search fills the list of devices, picking one empties
 * it again, and saving checks the form before it is stored. On opening, the set-up stored before
 * is filled in. Closing the success message leaves the screen, with an answer for the caller if it
 * was opened as a dialog.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';

import { failureOf } from '../core/failure';
import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Busy } from '../core/overlays/busy';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { BluetoothPrinterService } from '../core/printing/bluetooth-printer-service';
import { AppState } from '../core/state/app-state';
import { ChoiceField } from '../core/ui/choice-field';
import { FooterButton } from '../core/ui/footer-button';
import { OptionField } from '../core/ui/option-field';
import { Panel } from '../core/ui/panel';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { SuccessPanel, type SuccessMessage } from '../core/ui/success-panel';
import { StarPrinter } from '../platform/star-printer';
import { entries } from '../records/keyed';
import { BluetoothCheck } from './bluetooth-check';
import { ChosenPrinter } from './chosen-printer';
import {
  missingChoice,
  printerConfig,
  printerText,
  type Printer,
  type PrinterForm,
} from './printer-setup';

/** Chooses the phone's receipt printer: its brand, the printer itself, and the width of its paper. */
@Component({
  selector: 'page-config-printer',
  imports: [ChoiceField, FooterButton, OptionField, Panel, ReturnButton, ScreenFrame, SuccessPanel],
  templateUrl: './printer-setup-screen.html',
  styleUrl: './printer-setup-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrinterSetupScreen {
  /** 1: opened as a dialog by a document that is to be printed. */
  readonly is_modal = input(0);

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly busy = inject(Busy);
  private readonly bluetooth = inject(BluetoothCheck);
  private readonly printers = inject(BluetoothPrinterService);
  private readonly starPrinter = inject(StarPrinter);
  private readonly chosen = inject(ChosenPrinter);
  /**
   * Shared by the search and the saving, so that both go through the same guard.
   */
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();

  protected readonly brands = ['Star', 'Other'].map((value) => ({ value, text: value }));
  protected readonly widths = ['58', '80', '112'].map((value) => ({ value, text: `${value}mm` }));

  /**
   * Empty until a brand is chosen or the stored one has been read; showChosen takes an empty brand
   * as the sign that the user has not begun.
   */
  protected readonly id_select_brand_printer = signal<PrinterForm['brand']>('');
  protected readonly selectedPrinter = signal<Printer | undefined>(undefined);
  protected readonly id_select_model_printer = signal('');
  protected readonly id_select_paper_width = signal<string>('');
  /**
   * Derived from the chosen printer, so the name shown cannot differ from the printer that is
   * saved.
   */
  protected readonly id_value_printer = computed(() => {
    const printer = this.selectedPrinter();
    return printer ? printerText(printer).name : '';
  });
  /**
   * Read once, when the screen is created. Ids become text, as the chosen model is also held as
   * text and the two have to match.
   */
  protected readonly ListModelPrinter = signal(
    entries(AppState.dataInfo?.modal_printer_star).map(([, { id, name }]) => ({
      value: String(id),
      text: name,
    })),
  );
  /** What the last search has found, while the user may choose from it. */
  protected readonly listDataBtDevice = signal<DeviceRow[]>([]);
  /**
   * Set only after the printer has been stored; closing the message clears it and leaves the
   * screen.
   */
  protected readonly success = signal<SuccessMessage | undefined>(undefined);

  constructor() {
    // A constructor cannot wait, so the screen starts with an empty form and is filled once the
    // set-up has been read.
    void this.showChosen();
  }

  /**
   * The other choices belong to the old brand and have to go. A printer kept from the other brand
   * would be addressed wrongly later: printing takes the macAddress for Star and the id for other
   * brands.
   */
  protected changeBrandPrinter(brand: string): void {
    this.id_select_brand_printer.set(brand as PrinterForm['brand']);
    this.selectedPrinter.set(undefined);
    this.id_select_model_printer.set('');
    this.id_select_paper_width.set('');
  }

  /** Looks for printers and offers them. */
  protected async checkPrinter(): Promise<void> {
    await this.once(async () => {
      const { value_label } = this;
      const isReady = await this.bluetooth.isReady({
        title: value_label.bluetooth_status,
        isOff: value_label.msg_45,
        cancel: value_label.cancel,
        turnOn: value_label.turn_on,
        staysOff: value_label.msg_46,
        unknown: (reason) => markup`${value_label.error_bluetooth}<br/>(${reason})`,
      });
      // The user has already been told or has declined, so nothing more is said.
      if (!isReady) return;
      try {
        // No result from the busy run counts as nothing found.
        const found = (await this.busy.run(() => this.listBTDevice())) ?? [];
        if (!found.length) return await this.dialogs.alert(value_label.msg_47);
        // Each row keeps the printer itself beside its texts, because selectPrinter needs the
        // whole object and not just the name.
        this.listDataBtDevice.set(found.map((printer) => ({ printer, ...printerText(printer) })));
      } catch (error) {
        const reason = failureOf(error).message;
        await this.dialogs.alert(
          markup`${value_label.error_load_bluetooth_device}<br/>(${reason})`,
        );
      }
    });
  }

  protected selectPrinter(printer: Printer): void {
    this.selectedPrinter.set(printer);
    this.close_md_listBtDevice();
  }

  /** A printer that was chosen before stays chosen. */
  protected close_md_listBtDevice(): void {
    this.listDataBtDevice.set([]);
  }

  protected async save(): Promise<void> {
    await this.once(async () => {
      const form = this.form();
      const missing = missingChoice(form);
      // The missing choice is named by the key of its label, which gives the text of the alert.
      // Nothing is stored then.
      if (missing) return this.dialogs.alert(this.value_label[missing]);
      const config = printerConfig(form, AppState.dataInfo?.modal_printer_star);
      // ChosenPrinter tells the user itself when storing fails, so this only stops before the
      // success message. The form stays as it is for another try.
      if (!(await this.busy.run(() => this.chosen.save(config)))) return;
      const { config_printer: title, save_successfully: message, ok: button } = this.value_label;
      this.success.set({ title, message, button });
    });
  }

  /**
   * Where a document opened this screen, DocumentImagePrinter waits for exactly 1 and then reads
   * the stored printer to go on printing. With another answer it gives up the print.
   */
  protected async close_modal_mc(): Promise<void> {
    this.success.set(undefined);
    if (this.is_modal() === 1) await this.navigation.close('PrinterSetupScreen', 1);
    else await this.navigation.goHome();
  }

  /**
   * A brand that is still empty is searched for like Other, over the general Bluetooth search.
   */
  private listBTDevice(): Promise<Printer[]> {
    return this.id_select_brand_printer() === 'Star'
      ? this.starPrinter.searchPorts()
      : this.printers.searchBt();
  }

  /**
   * Gathers the signals at the moment of saving. Choices may still be empty here; missingChoice
   * has to see the form before printerConfig does.
   */
  private form(): PrinterForm {
    return {
      brand: this.id_select_brand_printer(),
      printer: this.selectedPrinter(),
      model: this.id_select_model_printer(),
      paper_width: this.id_select_paper_width() as PrinterForm['paper_width'],
    };
  }

  /**
   * Fills the form from the stored set-up, if there is one.
   */
  private async showChosen(): Promise<void> {
    const config = await this.chosen.read();
    // The user may have begun to choose while it was read.
    if (!config || this.id_select_brand_printer()) return;
    // The signals are set directly, since changeBrandPrinter is meant for a new choice and empties
    // the others. A stored model without an id shows as no model chosen.
    this.id_select_brand_printer.set(config.brand);
    this.selectedPrinter.set(config.printer);
    this.id_select_model_printer.set(String(config.model['id'] ?? ''));
    this.id_select_paper_width.set(config.paper_width);
  }
}

/**
 * One printer found by the search, with the texts by which the user recognises it.
 */
interface DeviceRow extends ReturnType<typeof printerText> {
  printer: Printer;
}
