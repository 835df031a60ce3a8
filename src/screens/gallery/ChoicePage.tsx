import { useState } from 'react';
import { Text } from 'react-native';

import { AsyncSelect } from '@/components/forms/asyncSelect';
import { BankBranchModal } from '@/components/forms/BankBranchSearch';
import { CheckBox } from '@/components/forms/fields/CheckBox';
import { DateComp } from '@/components/forms/fields/DateComp';
import { RadioButtons } from '@/components/forms/fields/RadioButtons';
import { SelectComp } from '@/components/forms/fields/SelectComp';
import { MultiSelectHorizontalScroll } from '@/components/forms/filterPanel/MultiSelectHorizontalScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { SearchBox } from '@/components/forms/picker/SearchBox';
import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { Button } from '@/components/ui/Button';
import { PRODUCTTYPES } from '@/graphql/queries';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';

import { Sample } from './Sample';

type Form = { Sort: string; Kinds: string[]; Day: Date; Frequency: string };

const columns = ['Name', 'Date', 'Amount'].map((label) => ({ label, value: label }));
const kinds = ['Loan', 'Insurance', 'Investment', 'Real Estate'].map((label) => ({ label, value: label }));
const frequencies = ['Monthly', 'Half-yearly', 'Yearly'].map((label) => ({ label, value: label }));

/** What chooses outside of the usual form fields. */
export function ChoicePage() {
  const { Colors, Fonts } = useTheme();
  const { control, watch } = usePlatformForm<Form>({ mode: 'all' });
  const [search, setSearch] = useState('');
  const [choosing, setChoosing] = useState(false);
  const [agreed, setAgreed] = useState(true);
  const [frequency, setFrequency] = useState('Monthly');
  const [bank, setBank] = useState({ open: false, code: '—' });
  const border = { searchBorderColor: Colors.mediumblue, searchBorderWidth: 1 };
  return (
    <>
      <Sample name="CheckBox">
        <CheckBox
          label="By clicking this, you agree to the Terms & Uses"
          checked={agreed}
          onChange={setAgreed}
        />
        <CheckBox label="Smoking or Chewing tobacco" checked={!agreed} onChange={(on) => setAgreed(!on)} />
      </Sample>
      <Sample name="RadioButtons">
        <RadioButtons label="Frequency" options={frequencies} value={frequency} onChange={setFrequency} />
        <RadioButtons
          label="Sort"
          direction="column"
          options={columns.slice(1)}
          value="Date"
          onChange={() => {}}
          disabled
        />
      </Sample>
      <Sample name="Alert, closed by a tap outside">
        <Button
          text="Delete"
          onClick={() =>
            Alert.alert(
              'Delete the task?',
              undefined,
              [{ text: 'Cancel', style: 'cancel' }, { text: 'Yes' }],
              { cancelable: true },
            )
          }
        />
      </Sample>
      <Sample name="SearchBox">
        <SearchBox {...border} value={search} onChangeText={setSearch} />
        <SearchBox {...border} disableTextInput searchBoxText="Search in all products" />
      </Sample>
      <Sample name="BankBranchSearch">
        <Text style={[Fonts.ssmall, Fonts.textblue]}>{bank.code}</Text>
        <Button text="Search Bank Name" onClick={() => setBank({ ...bank, open: true })} />
        <BankBranchModal
          open={bank.open}
          close={(selection) => setBank({ open: false, code: selection?.selectedIfsc ?? bank.code })}
        />
      </Sample>
      <Sample name="AsyncSelect, in a panel of its own">
        <AsyncSelect
          label="Product Type"
          title="Product Type"
          query={PRODUCTTYPES}
          itemKey="Name"
          disp={['Name', 'Vertical']}
          searchFields={['Name']}
          matchFullString
        />
      </Sample>
      <Sample name="SelectComp">
        <SelectComp control={control} name="Sort" label="Sort" options={columns} defaultValue="Date" />
      </Sample>
      <Sample name="OptionSelect, in a column">
        <OptionSelect
          control={control}
          name="Frequency"
          label="Frequency"
          direction="column"
          options={frequencies}
          defaultValue="Monthly"
        />
      </Sample>
      <Sample name="MultiSelectHorizontalScroll">
        <MultiSelectHorizontalScroll
          control={control}
          name="Kinds"
          data={kinds}
          defaultValue={['Loan', 'Investment']}
        />
      </Sample>
      <Sample name="DateComp">
        <Text style={[Fonts.ssmall, Fonts.textblue]}>{getMomentDate(watch('Day')) ?? '—'}</Text>
        <Button text="Date" onClick={() => setChoosing(true)} />
        {choosing && <DateComp control={control} name="Day" onChange={() => setChoosing(false)} />}
      </Sample>
    </>
  );
}
