import { palette } from '@/theme/palette';

import { schemeName } from '../../shared/figures';
import type { FundDetail } from '../documents';

export type Client = { FullName: string; Years: string; IntPerc: string; IncFactSheets: boolean };
export type FundChoice = ReturnType<typeof choiceOf>;
export type FundEntry = FundChoice & { Sip: number; Lumpsum: number };

/** A model portfolio while it is drawn up. */
export type Draft = {
  inp: Client;
  funds: FundEntry[];
  /** Null while a fund is added. */
  editFundIndex: number | null;
  /** The client's details were opened from the review, and lead back to it. */
  fromEdit: boolean;
};

export const STEPS = { client: 0, fund: 1, review: 2 };

export const choiceOf = (scheme: FundDetail) => ({
  Id: scheme.Id,
  PriIsin: scheme.PriIsin || scheme.SecIsin,
  PlanName: schemeName(scheme),
  FundCode: scheme.FundCode,
});

export const proposalOf = (inp: Partial<Client>, funds: readonly FundEntry[]) => ({
  ClientName: inp.FullName,
  Years: inp.Years,
  IncFactSheets: inp.IncFactSheets,
  IntPerc: inp.IntPerc,
  Funds: funds.map(({ FundCode: _house, ...fund }) => fund),
});

/** Ground, text, and the codes of the fund houses that have these colours. */
const houseColors = [
  ['#F6FBFF', '#0187CE', 'H UK Y UTI T RGF QMF PRF MOF L MAF LIC JMF G FTI EMF D CRF BAF 189 188 176'],
  ['#FFF6FD', '#97144D', 'AXF 3:43'],
  ['#FFFCF6', '#F4B350', 'SH 185 New 3:45'],
  ['#FFF5F6', '#DE534A', 'K TMF RMF O MM IL&FS-Infra-Asset-Management-Limited B 187'],
  ['#F3FEF6', palette.secondary, '178 PP PLF IBM'],
  ['#F6F6F6', '#606060', 'Z IF 166 139'],
  ['#FFFAF3', '#E0964C', 'P ITI HLS BOB-MF'],
] as const;

export function getFundColorStyles(FundCode: unknown) {
  const group = houseColors.find(([, , codes]) => codes.split(' ').some((code) => code === FundCode));
  return { backgroundColor: group?.[0] ?? palette.white, color: group?.[1] ?? palette.textGray800 };
}
