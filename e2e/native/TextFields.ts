import type { Device } from './Device';
import type { View } from './Screen';

interface Field {
  text: string;
  caret: number;
  /** How often the user has changed the text. An answer to an older change is ignored. */
  eventCount: number;
}

/**
 * The text and the caret that the system keeps for each text field. The user changes both at once; the app hears of it
 * and may answer with another text.
 */
export class TextFields {
  private readonly fields = new Map<number, Field>();

  constructor(private readonly device: Device) {}

  of({ tag, props }: View): Readonly<Field> {
    const text = typeof props.text === 'string' ? props.text : '';
    const field = this.fields.get(tag) ?? { text, caret: text.length, eventCount: 0 };
    this.fields.set(tag, field);
    return field;
  }

  moveCaret(view: View, caret: number): void {
    this.fields.set(view.tag, { ...this.of(view), caret });
  }

  /** Replaces some characters before the caret, as far as `maxLength` allows. */
  edit(view: View, typed: string, deleted = 0): void {
    const { text, caret, eventCount } = this.of(view);
    const start = Math.max(0, caret - deleted);
    const room = Number(view.props.maxLength ?? Infinity) - text.length + caret - start;
    // Android lets the user delete from a text that is too long.
    if (room <= 0 && this.device.platform === 'ios') return;
    const added = typed.slice(0, Math.max(0, room));
    const end = start + added.length;
    const now = { text: text.slice(0, start) + added + text.slice(caret), caret: end, eventCount: eventCount + 1 };
    this.fields.set(view.tag, now);
    const selection = { start: end, end };
    this.device.screen.sendEvent(view, 'topChange', { text: now.text, eventCount: now.eventCount, selection });
  }

  /** The app sets a text, a caret or both. */
  correct(view: View, eventCount: number, text: string | null, start: number): void {
    const field = this.of(view);
    if (eventCount < field.eventCount) return;
    const caret = text === null ? field.caret : this.caretIn(text, field);
    this.fields.set(view.tag, { ...field, text: text ?? field.text, caret: start < 0 ? caret : start });
  }

  /** Android scales the caret's position with the length of the text, iOS keeps its distance to the end. */
  private caretIn(text: string, { text: before, caret }: Field): number {
    if (this.device.platform === 'ios') return Math.max(0, text.length - (before.length - caret));
    return before ? Math.floor((caret * text.length) / before.length) : text.length;
  }
}
