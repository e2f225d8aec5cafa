import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';
import type { GoddessRow } from '../rows';
import { GameDBCfg } from '../tables';

/** A goddess as the table tells of her, and as the server does once she is awake. */
export class NvShenM {
  constructor(
    readonly baseData: GoddessRow,
    readonly serverData?: Msg.nvshendb,
  ) {}
}

/** The goddesses, and what the player holds for them. */
export class DataNvShen extends BaseData {
  static readonly selectRefreshed = 'selectRefreshed';

  /** The goddesses who are awake, by id. */
  readonly serverData = new Map<number, Msg.nvshendb>();
  /** Shards and flowers, as the server last counted them. */
  readonly nvShenItems = new Map<number, number>();
  nvshenCanEnterGrade: readonly number[] = [];
  nvshenCanActive: readonly number[] = [];
  /** The one that is chosen in their screen. */
  nowSelectNvShenM?: NvShenM;
  private rows?: readonly GoddessRow[];

  get baseData(): readonly GoddessRow[] {
    const tables = GameDBCfg.Instance;
    this.rows ??= tables.getAllNvShenKeys().flatMap((id) => tables.getNvShenCfg(Number(id)) ?? []);
    return this.rows;
  }

  updateServerData({ nvshen, sjid, jihuo, item }: Msg.nvshenmianbanret) {
    this.serverData.clear();
    for (const goddess of nvshen) this.serverData.set(goddess.id, goddess);
    this.nvshenCanEnterGrade = sjid;
    this.nvshenCanActive = jihuo;
    this.nvShenItems.clear();
    for (const { id, n } of item) this.nvShenItems.set(id, n);
  }

  select(row: GoddessRow) {
    this.nowSelectNvShenM = new NvShenM(row, this.serverData.get(row.id));
    this.event.dispatch(DataNvShen.selectRefreshed);
  }

  getItemNum = (id: number) => this.nvShenItems.get(id) ?? 0;
  getIsCanEnterGrade = (id: number) => this.nvshenCanEnterGrade.includes(id);
  getIsCanActive = (id: number) => this.nvshenCanActive.includes(id);
  getGetNvshenRed = () => this.nvshenCanActive.length > 0;
  getAdvancedNvshenRed = () => this.nvshenCanEnterGrade.length > 0;

  clear() {
    this.serverData.clear();
    this.nvShenItems.clear();
    this.nvshenCanEnterGrade = [];
    this.nvshenCanActive = [];
    this.nowSelectNvShenM = undefined;
  }
}
