import { BaseDialog } from '../framework/dialog';
import { SystemEventType } from '../framework/events';
import { Log } from '../framework/log';
import type { Component } from '../ui/component';
import { changeUnderFinger } from '../ui/touch';
import type { ComponentName } from '../ui/types';

/** A question to the player, and what the answers do. */
export interface DataAlert {
  alertContent: string;
  alertTitle?: string;
  /** The line beside the check box. */
  alertNoNotice?: string;
  /** A line about what it costs in diamonds. */
  alertDiamond?: string;
  callBack?: () => void;
  cancel?: () => void;
  /** Stands above every layer, and no later question takes its place. */
  urgent?: boolean;
}

const aboveAll = 10000;
/** Font sizes of a notice. */
const largest = 18;
const smallest = 13;

/** The controls that all questions share. */
const part = { text: 'n1', close: 'n6', yes: 'n8', no: 'n9' } as const;

/** Asks one question at a time: a new one takes the place of the one that is open. */
abstract class AskingDialog<K extends ComponentName> extends BaseDialog<K> {
  protected record?: DataAlert;

  /** All these screens have the controls of `DialogAlert`, and some have more. */
  private get alert() {
    return this.root as unknown as Component<'Alert.DialogAlert'>;
  }

  onInit() {
    super.onInit();
    this.alert.getChild(part.text).text = '';
    this.alert.getChild(part.yes).onClick(this.confirm, this);
    this.alert.getChild(part.no).onClick(this.decline, this);
    this.alert.getChild(part.close).onClick(this.decline, this);
  }

  onResume(record?: DataAlert) {
    super.onResume(record);
    if (!record || this.record?.urgent) return;
    this.record = record;
    // The player may have tapped the same button twice, and must not answer this question by accident.
    changeUnderFinger();
    this.alert.getChild(part.text).text = record.alertContent;
    this.root!.sortingOrder = record.urgent ? aboveAll : this.setting!.layer;
    // The question is about the scene that the player leaves.
    if (!record.urgent) this.on(SystemEventType.startScene, this.hide);
  }

  protected confirm() {
    this.answer(this.record?.callBack);
  }

  protected decline() {
    this.answer(this.record?.cancel);
  }

  /** The action may ask the next question on this same screen, which then stays open. */
  protected answer(action?: () => void) {
    this.record = undefined;
    action?.();
    if (!this.record) this.hide();
  }

  onPause() {
    super.onPause();
    this.record = undefined;
  }
}

export class DialogAlert extends AskingDialog<'Alert.DialogAlert'> {}

/** The same, for texts with colours. */
export class DialogAlertRichText extends AskingDialog<'Alert.DialogAlertguaiguai'> {}

/** With a check box that has no effect: as some answers cost diamonds, the player is asked each time. */
export class DialogdanxuanAlert extends AskingDialog<'Alert.DialogdanxuanAlert'> {
  onInit() {
    super.onInit();
    this.getControl('n10').text = '';
  }

  onResume(record?: DataAlert) {
    super.onResume(record);
    if (record) this.getControl('n10').text = record.alertNoNotice ?? '';
  }

  protected confirm() {
    if (this.getControl('n11').selected) Log.info('checkbox1');
    super.confirm();
  }

  protected decline() {
    this.answer();
  }
}

export class DialogxuanxiangAlert extends AskingDialog<'Alert.DialogxuanxiangAlert'> {
  onInit() {
    super.onInit();
    this.getControl('n12').text = '';
    this.getControl('n13').text = '';
  }

  onResume(record?: DataAlert) {
    super.onResume(record);
    if (!record) return;
    this.getControl('n12').text = record.alertNoNotice ?? '';
    this.getControl('n13').text = record.alertDiamond ?? '';
  }

  protected confirm() {
    if (this.getControl('n14').selected) Log.info('checkbox1');
    if (this.getControl('n15').selected) Log.info('checkbox2');
    super.confirm();
  }

  protected decline() {
    this.answer();
  }
}

/** Shows a text to be read, such as rules. */
export class DialogConfrimAlert extends BaseDialog<'Alert.DialogAlert1'> {
  onInit() {
    super.onInit();
    this.getControl('n8').onClick(this.hide, this);
    this.getControl('n6').onClick(this.hide, this);
  }

  onResume(text?: string) {
    super.onResume(text);
    if (text) this.write(text);
  }

  /** Long rules are written smaller, so that they end within the window. */
  private write(text: string) {
    const label = this.getControl('n1');
    label.text = text;
    for (label.fontSize = largest; label.textHeight > label.height && label.fontSize > smallest; ) label.fontSize--;
  }
}
