import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { FileViewer } from '@/components/forms/viewers/FileViewer';
import { DownloadPolicy } from '@/screens/leads/shared/DownloadPolicy';
import { copyAddress } from '@/screens/leads/shared/usePolicyDocument';
import { writeDay } from '@/utils/dates';
import type { ScreenProps } from '@/utils/navigation';

import { MYLIFEPOLICY } from '../shared/lifeDocuments';
import { Facts, PolicyCard } from './PolicyCard';
import { money } from './texts';

const missing = { message: 'No policy copy available to download', type: 'danger' } as const;

/** The server prints no life policy: all there can be is the copy. */
export default function LifePolicyView({ route: { params } }: ScreenProps<'LifePolicyView'>) {
  const { t } = useTranslation();
  const [hasNoCopy, setHasNoCopy] = useState(false);
  const copy = copyAddress('life', params.Id);
  return (
    <PolicyCard query={MYLIFEPOLICY} params={params}>
      {(policy) => (
        <>
          <Facts
            of={[
              ['Policy No', policy.PolicyNum],
              ['Product', policy.ProductName],
            ]}
          />
          <Facts
            of={[
              ['Valid till', writeDay(policy.PolicyExpiry), 'calendar-outline'],
              ['Premium', money(policy.Premium), 'card-outline'],
            ]}
          />
          <Facts of={[['Policy Start', writeDay(policy.PolicyStart)]]} />
          {policy.Id ? <DownloadPolicy sources={{ copy, missing }} /> : null}
          {policy.Id && !hasNoCopy ? (
            <FileViewer
              file={copy}
              name="fileViewer_lifecopy_"
              label={t('Policy Copy')}
              setFileNotFound={setHasNoCopy}
              style={styles.copy}
            />
          ) : null}
        </>
      )}
    </PolicyCard>
  );
}

const styles = StyleSheet.create({ copy: { marginTop: 0 } });
