import { GameEvent, type Payloads, raise } from './events';

/** The base of the data models, which keep what the server has told about one subject. */
export abstract class BaseData {
  /** Raises the model's own events. Their names stand in its class. */
  readonly event = new GameEvent();

  /** Forgets everything for another login. Listeners stay. */
  abstract clear(): void;
}

type EventWith<Message> = { [E in keyof Payloads]: Message extends Payloads[E] ? E : never }[keyof Payloads];

/** A model that keeps the server's last message of one kind. */
export abstract class LastMessage<Message> extends BaseData {
  protected data?: Message;
  /** The event to raise with each message. */
  protected readonly news?: EventWith<Message>;

  setData(msg: Message): void {
    this.data = msg;
    if (this.news) (raise as (event: string, msg: Message) => void)(this.news, msg);
  }

  getData(): Message | undefined {
    return this.data;
  }

  clear(): void {
    this.data = undefined;
  }
}

/** Holds the one instance of every model. */
export class DataMgr {
  static readonly Instance = new DataMgr();

  private readonly models = new Map<new () => BaseData, BaseData>();

  getData<T extends BaseData>(Type: new () => T): T {
    const known = this.models.get(Type);
    if (known) return known as T;
    const created = new Type();
    this.models.set(Type, created);
    return created;
  }

  clear(): void {
    for (const model of this.models.values()) model.clear();
  }
}

/** The one instance of a model: `model(DataBag).items`. */
export function model<T extends BaseData>(Type: new () => T): T {
  return DataMgr.Instance.getData(Type);
}
