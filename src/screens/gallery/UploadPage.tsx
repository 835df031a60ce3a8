import { useApolloClient, useQuery } from '@apollo/client/react';
import { useRef } from 'react';
import { Text } from 'react-native';

import { EncryptedPdf } from '@/components/forms/upload/EncryptedPdf';
import { FileUploadField } from '@/components/forms/upload/FileUploadField';
import { MediaPickerSheet } from '@/components/forms/upload/MediaPickerSheet';
import { UploadGrid } from '@/components/forms/upload/UploadGrid';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { Button } from '@/components/ui/Button';
import { ErrComponent } from '@/components/ui/ErrComponent';
import type { Filters } from '@/graphql/filters';
import { graphql } from '@/graphql/tada';
import { useDocumentUpload } from '@/hooks/useDocumentUpload';
import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';
import { getChatFileUrl } from '@/utils/uploads';

import { Sample } from './Sample';

export const LOAN = graphql(`
  query galleryLoan($Filters: Filters) {
    MyLeads(Filters: $Filters) {
      Leads {
        Id
        Finance {
          Id
          Loan {
            Id
            KycFile {
              FileName
              CreatedAt
            }
            BankStatement {
              FileName
              CreatedAt
            }
            PaySlip {
              FileName
              CreatedAt
            }
          }
        }
      }
    }
  }
`);
const UPLOAD = graphql(`
  mutation galleryUpload(
    $Id: Id
    $Name: String
    $DocType: String
    $FileName: String
    $File: Upload
    $Pass: String
  ) {
    UploadLoanDoc(Id: $Id, Name: $Name, DocType: $DocType, FileName: $FileName, File: $File, Pass: $Pass) {
      Id
      KycFile {
        FileName
        CreatedAt
      }
      BankStatement {
        FileName
        CreatedAt
      }
      PaySlip {
        FileName
        CreatedAt
      }
    }
  }
`);
export const newestLoan: Filters = {
  Conditions: ['ProductType,=,Loan'],
  Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
  Limit: 1,
};
export const kinds = [
  { name: 'KycFile', label: 'Kyc File' },
  { name: 'BankStatement', label: 'Bank Statement' },
  { name: 'PaySlip', label: 'Pay Slip' },
] as const;

/** Picking and sending documents. They go to the newest loan of the signed-in user. */
export function UploadPage() {
  const { Fonts } = useTheme();
  const client = useApolloClient();
  const { data } = useQuery(LOAN, { variables: { Filters: newestLoan } });
  const loan = data?.MyLeads?.Leads?.[0]?.Finance?.Loan;

  const kind = useRef<(typeof kinds)[number]['name']>('KycFile');
  const upload = useDocumentUpload({
    endings: ['pdf', 'jpg', 'jpeg', 'png'],
    send: ({ FileName, ...file }) => {
      const Id = loan?.Id ?? '';
      const Name = getChatFileUrl('loan', Id, FileName);
      return client.mutate({
        mutation: UPLOAD,
        variables: { Id, Name, FileName, DocType: kind.current, ...file },
      });
    },
  });
  const uploadAs = (name: typeof kind.current) => {
    kind.current = name;
    void upload.pick();
  };

  return (
    <>
      <Sample name="FileUploadField">
        <FileUploadField setNewFile={() => {}} />
        <FileUploadField
          prevUrl={`${serverConfig.uploadUrl}chat/loan/7/Pan card.pdf`}
          setNewFile={() => {}}
          disabled
        />
        <FileUploadField
          profileImage
          crop
          me={{ ProfImg: 'yes' }}
          prevUrl={`${serverConfig.uploadUrl}profile/7/Img`}
          setNewFile={() => {}}
        />
      </Sample>
      <Sample name="UploadGrid">
        <UploadGrid
          data={kinds.map((entry) => ({ ...entry, count: loan?.[entry.name]?.length ?? 0 }))}
          onPressItem={uploadAs}
        />
      </Sample>
      <Sample name="MediaPickerSheet, useDocumentUpload, EncryptedPdf">
        <MediaPickerSheet callBack={upload.choose} label="Choose a document">
          <Text style={[Fonts.ssmall, Fonts.link]}>{upload.fileName ?? 'Choose a document'}</Text>
        </MediaPickerSheet>
        <ErrComponent errMsg={upload.error} setErrMsg={upload.clear} />
        {upload.fileName && <Button text="Try again" disabled={upload.busy} onClick={upload.retry} />}
        <EncryptedPdf {...upload.prompt} />
        {upload.busy && <ActivityInd />}
      </Sample>
    </>
  );
}
