import { GameEvent } from './events';

/** What the client knows about one matter, as the server told it. */
export abstract class BaseData {
  /** Tells of changes in this model, under names that its class lists. */
  readonly event = new GameEvent();

  /** Ready for another login. Whoever listens goes on listening. */
  abstract clear(): void;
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
