import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { useState } from 'react';

import { ReportViewer } from '@/components/forms/viewers/ReportViewer';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';

import { downloadPermission, shareOnly } from '../shared/files';
import { useServerFile } from '../shared/useServerFile';

type Props<Data, Variables extends OperationVariables> = Parameters<
  typeof useServerFile<Data, Variables>
>[1] & {
  query: TypedDocumentNode<Data, Variables>;
  /** What to send at a press; nothing when the input will not do. */
  variables: () => NoInfer<Variables> | undefined;
  /** The viewer's. */
  title: string;
  text?: string;
  download?: boolean;
};

/** Has the server make a PDF at each press, and shows it. */
export function PdfButton<Data, Variables extends OperationVariables>({
  query,
  variables,
  title,
  text = 'View & Download PDF',
  download = true,
  ...options
}: Props<Data, Variables>) {
  const { Colors } = useTheme();
  const { ask, asking } = useServerFile(query, options);
  const [address, setAddress] = useState('');
  const [open, setOpen] = useState(false);

  const make = async () => {
    const input = variables();
    const made = input && (await ask(input));
    if (!made) return;
    setAddress(made);
    setOpen(true);
  };

  return (
    <>
      <ScreenFoot bar>
        <WideButton text={text} onClick={make} busy={asking} color={Colors.primary} />
      </ScreenFoot>
      <ReportViewer
        open={open}
        close={() => setOpen(false)}
        title={title}
        address={address}
        download={download ? () => downloadPermission(address) : undefined}
        share={() => shareOnly(address)}
      />
    </>
  );
}
