import type { RouteTable } from '@/utils/navigation';

export const routes = {
  Calc: () => import('./MainScreen'),
  EmiCalc: () => import('./EmiCalcScreen'),
  Emipdf: () => import('./report/PdfViewemi'),
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    Calc: undefined;
    EmiCalc: undefined;
    /** The address that `htmlToPdf` answered. */
    Emipdf: { file: string };
  }
}
