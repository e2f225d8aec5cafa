import { GameDBCfg } from '../../data/tables';
import { TipsManager } from '../../framework/tips';
import { NetEngine } from '../../net/engine';
import type { Component } from '../../ui/component';
import type { Control } from '../../ui/control';
import type { TextInput } from '../../ui/textInput';

const longest = 30;

interface Controls {
  input: TextInput;
  send: Control;
  openFaces: Control;
  faces: Component<'liaotian.EmojiPicker'>;
}

/** Writes a line of chat: the text field, the emojis to put into it, and the button that sends it. */
export class Composer {
  constructor(
    private readonly controls: Controls,
    private readonly deliver: (text: string) => void,
  ) {
    const { input, send, openFaces, faces } = controls;
    input.maxLength = longest;
    send.onClick(this.send, this);
    input.onEnter(() => send.enabled && this.send(), this);
    faces.visible = false;
    openFaces.onClick(this.showFaces, this);
    faces.getChild('n2').onClick(() => {
      faces.visible = false;
    }, this);
  }

  set enabled(value: boolean) {
    const { input, send, openFaces, faces } = this.controls;
    send.enabled = value;
    openFaces.enabled = value;
    input.touchable = value;
    if (!value) faces.visible = false;
  }

  get text() {
    return this.controls.input.text;
  }

  set text(value: string) {
    this.controls.input.text = value;
  }

  private send() {
    const { input } = this.controls;
    if (!input.text) return;
    if (!NetEngine.Instance.connected) {
      TipsManager.Instance.addTips('网络不通，稍后再发吧');
      return;
    }
    this.deliver(input.text);
    input.text = '';
  }

  private showFaces() {
    const { faces } = this.controls;
    const list = faces.getChild('n1');
    faces.visible = true;
    if (list.numItems > 0) return;
    const { Instance } = GameDBCfg;
    const rows = Instance.getAllFaceKeys().flatMap((key) => Instance.getFaceCfg(Number(key)) ?? []);
    list.fill(rows, (cell, { id }) => {
      cell.getChild('n3').url = `sprites/Emoji/${id}.png`;
      cell.onlyClick(() => this.add(`[:${id}]`), this);
    });
  }

  /** Adds an emoji, unless its code would be cut off at the end of the field. */
  private add(face: string) {
    const { input } = this.controls;
    if (input.text.length + face.length <= longest) input.text += face;
    else TipsManager.Instance.addTips('写不下了');
  }
}
