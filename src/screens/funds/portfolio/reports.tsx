import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState } from 'react';
import { View } from 'react-native';

import { ReportViewer } from '@/components/forms/viewers/ReportViewer';
import { Spinner } from '@/components/ui/Spinner';
import { WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';

import { downloadPermission, shareOnly } from '../shared/files';
import { MYMFAUM, MYMFFOLIO } from '../shared/folios/documents';
import type { InvestorInput } from '../shared/folios/input';
import { layout } from '../shared/layout';
import { useServerFile } from '../shared/useServerFile';
import { reportInputOf } from './inputs';

type Props = { inp: InvestorInput };
type ButtonProps = { kind: 'pdf' | 'excel'; text: string; busy: boolean; onPress: () => Promise<void> };

function FileButton({ kind, text, busy, onPress }: ButtonProps) {
  const { Colors } = useTheme();
  const [color, ink] = kind === 'pdf' ? [Colors.primary, Colors.white] : [undefined, Colors.textGray800];
  return (
    <WideButton
      paired
      text={text}
      color={color}
      onClick={onPress}
      Icon={
        busy ? (
          <Spinner small color={ink} />
        ) : (
          <MaterialCommunityIcons
            name={kind === 'pdf' ? 'file-pdf-box' : 'file-excel-box'}
            size={20}
            color={ink}
          />
        )
      }
    />
  );
}

const save = async (address?: string) => {
  if (address) await downloadPermission(address);
};

/** One investor's report. The PDF is made once and shown; the spreadsheet is made at each press and saved. */
export function DownloadAumPdf({ inp }: Props) {
  const pdf = useServerFile(MYMFFOLIO, {
    addressOf: (data) => data.MyMfFolio?.PdfUrl,
    failed: 'Failed to fetch PDF',
  });
  const excel = useServerFile(MYMFFOLIO, {
    addressOf: (data) => data.MyMfFolio?.ExcelUrl,
    failed: 'Failed to fetch Excel',
  });
  const [address, setAddress] = useState<string>();
  const [open, setOpen] = useState(false);
  const input = reportInputOf(inp);

  const view = async () => {
    const made = address ?? (await pdf.ask({ Input: { ...input, GenPdf: true } }));
    setAddress(made);
    setOpen(Boolean(made));
  };

  return (
    <View style={layout.pair}>
      <FileButton kind="pdf" text="PDF" busy={pdf.asking} onPress={view} />
      <FileButton
        kind="excel"
        text="Excel"
        busy={excel.asking}
        onPress={() => excel.ask({ Input: { ...input, GenExcel: true } }).then(save)}
      />
      {address ? (
        <ReportViewer
          open={open}
          close={() => setOpen(false)}
          title="Portfolio PDF"
          address={address}
          download={() => downloadPermission(address)}
          share={() => shareOnly(address)}
        />
      ) : null}
    </View>
  );
}

function FamilyButton({ inp, name }: Props & { name: 'PDF' | 'Excel' }) {
  const isPdf = name === 'PDF';
  const { ask, asking } = useServerFile(MYMFAUM, {
    addressOf: (data) => data.MyMfAum?.MyMfTxnsOutput?.[isPdf ? 'PdfUrl' : 'ExcelUrl'],
    failed: `Failed to fetch ${name}`,
    missing: `Could not generate the ${name}`,
  });
  return (
    <FileButton
      kind={isPdf ? 'pdf' : 'excel'}
      text={asking ? `${name}…` : `Family ${name}`}
      busy={asking}
      onPress={() => ask({ Input: { ...inp, [isPdf ? 'GenPdf' : 'GenExcel']: true } }).then(save)}
    />
  );
}

/** A group's report, made at each press and saved. */
export const DownloadFamilyExcel = ({ inp }: Props) => (
  <View style={layout.pair}>
    <FamilyButton inp={inp} name="PDF" />
    <FamilyButton inp={inp} name="Excel" />
  </View>
);
