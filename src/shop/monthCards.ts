import { BasePanel } from '../framework/panel';

export class PanelYueKa extends BasePanel<'Shangdian.Com04'> {}
