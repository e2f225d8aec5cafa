/*
 * Fills the pages of the ranking board. The base class asks for a ranking whenever its page is
 * resumed, waits for the event rankAll and writes the player's own line and the list; subclasses
 * give the ranking, a heading and, for pets, another detail text. Since pages share one reply
 * type, a reply is used just when no further one is awaited.
 */
import { jobNames } from '../../common/names';
import { headOf } from '../../common/portraits';
import { Ranking } from '../../constants/competition';
import { GameEventType } from '../../constants/events';
import { Sex } from '../../constants/figures';
import { BasePanel } from '../../framework/panel';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import type { Component } from '../../ui/component';
import type { Loader } from '../../ui/loader';

const withMedal = 3;
/**
 * Undefined for a job without a name; callers then leave text and portrait as they were.
 */
const callingOf = (job: number) => (jobNames as Record<number, string | undefined>)[job];

/** One of the rankings. All three layouts have the same controls; what a ranking doesn't tell is hidden there. */
abstract class RankingPage extends BasePanel<'Paihangbang.CompJJCandGeren'> {
  protected abstract readonly ranking: Ranking;
  /** The heading of the values, if the layout's own doesn't fit. */
  protected readonly heading?: string;

  onInit() {
    // Empties the player's own line until the first reply fills it.
    for (const name of ['place', 'name', 'detail', 'level', 'value'] as const) {
      this.getControlByPath(`own.${name}`).text = '';
    }
    if (this.heading) this.getControl('heading').text = this.heading;
    this.getControl('notice').visible = false;
  }

  onResume() {
    this.on(GameEventType.rankAll, this.onRefresh);
    // Naming the expected reply lets isAwaited tell whether one is still on its way.
    send(new Msg.PHBopen({ type: this.ranking }), 'rankingTotalRet');
  }

  private onRefresh(data: Msg.rankingTotalRet) {
    // This is the ranking of a tab that was left before it came.
    if (isAwaited('rankingTotalRet')) return;
    this.showOwn(data);
    this.getControl('list').fill(data.rankingTab, (row, entry, index) => this.refreshUI(row, entry, index));
  }

  private showOwn(data: Msg.rankingTotalRet) {
    const { selfNum, selfName, selfValue, selfJob, selfSex, selfLv } = data;
    // A rank of 0 means that the player isn't ranked.
    this.getControlByPath('own.place').text = selfNum || '未上榜';
    this.getControlByPath('own.name').text = selfName;
    this.getControlByPath('own.value').text = selfValue;
    this.getControlByPath('own.level').text = selfLv;
    // Asks whether the message itself carries the field: without a pet it is missing, and the text
    // for that is shown.
    const detail = this.detailOf(selfJob, Object.hasOwn(data, 'ylName') ? data.ylName : '未获得');
    if (detail) this.getControlByPath('own.detail').text = detail;
    showHead(this.getControlByPath('own.head'), selfJob, selfSex);
  }

  /**
   * A row may have shown another place before, so medal and number are both switched each time,
   * not just the one that is needed.
   */
  private refreshUI(row: Component<'Paihangbang.RankRow'>, entry: Msg.rankingMsg, index: number) {
    const { playerName, job, sex, value, ylName } = entry;
    const place = index + 1;
    const hasMedal = place <= withMedal;
    // Places 1 to 3 get k1 to k3, and every later one dk2.
    row.getChild('ground').picture = `Paihangbang/${hasMedal ? `k${place}` : 'dk2'}`;
    row.getChild('medal').visible = hasMedal;
    if (hasMedal) row.getChild('medal').url = `ui://Paihangbang/icon-${place}`;
    row.getChild('place').visible = !hasMedal;
    row.getChild('place').text = place;
    row.getChild('name').text = playerName;
    row.getChild('value').text = value;
    const detail = this.detailOf(job, ylName);
    if (detail) row.getChild('detail').text = detail;
    showHead(row.getChild('head'), job, sex);
  }

  /** The text between name and value. */
  protected detailOf(job: number, _pet: string): string | undefined {
    return callingOf(job);
  }
}

function showHead(loader: Loader, job: number, sex: number) {
  // Any sex but Male counts as Female, so the portrait gets one of the two known values.
  if (callingOf(job)) loader.url = headOf({ job, sex: sex === Sex.Male ? Sex.Male : Sex.Female });
}

export class PanelGeren extends RankingPage {
  protected readonly ranking = Ranking.power;
}

export class PanelYingLing extends RankingPage {
  protected readonly ranking = Ranking.pets;

  /**
   * Puts the pet's name where other pages show the calling.
   */
  protected detailOf(_job: number, pet: string) {
    return pet;
  }
}

export class PanelJJC extends RankingPage {
  protected readonly ranking = Ranking.arena;
  /**
   * Read in onInit, so it must be set by then.
   */
  protected readonly heading = '竞技点';
}

export class PanelZhengzhan extends RankingPage {
  protected readonly ranking = Ranking.stages;
  protected readonly heading = '挑战关数';
}

export class PanelXingyun extends RankingPage {
  protected readonly ranking = Ranking.stars;
  protected readonly heading = '星运值';
}
