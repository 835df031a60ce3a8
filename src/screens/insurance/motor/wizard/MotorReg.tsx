/*
 * Asks for the registration number and whether the vehicle is new, under a banner that depends on
 * the vehicle type. The form starts from the wizard's answers, so coming back shows what was
 * entered. On submit the answers are saved first. A new vehicle then moves on at once, while a
 * renewal waits for the server's check of the number.
 */
import { useApolloClient } from '@apollo/client/react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { VehicleRegNumber } from '@/components/forms/rules';
import { Card, cardStyle } from '@/components/ui/Card';
import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { Stars } from '@/components/ui/Stars';
import { WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';
import { getImage } from '@/utils/images';

import { layout } from '../../shared/layout';
import { CHECKDUPREG } from '../documents';
import { Ground } from '../vehicle/Ground';
import type { MotorStepProps } from './answers';

type Banner = {
  /**
   * The second line shares its row with the box.
   */
  lines: [string, string];
  /**
   * Left out for commercial vehicles, and then no box is drawn.
   */
  box?: string;
  subtitle: string;
  /**
   * The part to be coloured, looked for in the first line and in the subtitle. It has to match
   * letter for letter, spaces included.
   */
  highlight: string;
  /**
   * Completes the placeholder, as in "Enter Bike Number eg. TN09BY2561".
   */
  noun: string;
  picture: string;
};

/**
 * Keyed by the wizard's type. A type without an entry falls back to commercial().
 */
const banners: Record<string, Banner> = {
  'Pvt Car': {
    lines: ['Car insurance Prices', 'starting at'],
    box: '₹2,094/yr',
    subtitle: 'Up to 85%* Off Insurance',
    highlight: '85%* Off',
    noun: 'Car',
    picture: 'Ins-Carbg.png',
  },
  'Two Wheeler': {
    lines: ['Get your two-wheeler', 'insured'],
    box: 'Instantly',
    subtitle: 'Plan starting @ ₹538 /Year*',
    highlight: '₹538 /Year*',
    noun: 'Bike',
    picture: 'Ins-Bikebg.png',
  },
};
/**
 * Here the highlight sits in the first line: "Save 85% on Commercial" splits into an empty start
 * and "on Commercial". The subtitle lacks it and stays plain. The type serves as the noun, except
 * that "Other Motor" reads "Vehicle".
 */
const commercial = (type: string): Banner => ({
  lines: ['Save 85% on Commercial', 'Vehicle Insurance'],
  subtitle: 'Compare Quotes. Save Big',
  highlight: 'Save 85% ',
  noun: type === 'Other Motor' ? 'Vehicle' : type,
  picture: 'Ins-Commercialbg.png',
});

type Values = { RegNo: string; isNew: boolean };

/** The registration number, and whether the vehicle is new. */
export function MotorReg({ getState, saveState, next, SubType: { type } }: MotorStepProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const client = useApolloClient();
  // Mode "all" validates on change and on blur, so "Next" can be disabled by an error before
  // anything is submitted.
  const { control, handleSubmit, watch, setValue, clearErrors, formState } = usePlatformForm<Values>({
    mode: 'all',
    defaultValues: { RegNo: getState().regNo ?? '', isNew: getState().new ?? false },
  });
  const isNew = watch('isNew');
  const banner = banners[type] ?? commercial(type);

  // The body runs only if the number passes its rule. A query that rejects becomes undefined and
  // is treated like an answer with an error: the user stays here, though the answers are already
  // saved.
  const submit = handleSubmit(async ({ RegNo }) => {
    saveState({ regNo: RegNo, new: isNew });
    if (isNew) return next();
    // Only a refusal stops the user: a number that is already known may well be renewed.
    const answer = await client
      .query({ query: CHECKDUPREG, variables: { Input: { RegNo, new: false } } })
      .catch(() => undefined);
    return answer && !answer.error ? next() : undefined;
  });

  // One half of the switch. The half whose value equals the form's isNew is coloured and carries
  // the pointer.
  const half = (label: string, value: boolean) => (
    <Press
      role="radio"
      label={t(label)}
      checked={isNew === value}
      onPress={() => {
        // The rule for the number depends on isNew, so an error found under the other choice no
        // longer applies and is cleared.
        setValue('isNew', value);
        clearErrors();
      }}
      style={[styles.half, isNew === value && { backgroundColor: Colors.secondary }]}
    >
      <Text style={[Fonts.ssmall, Fonts.fw600, isNew === value ? Fonts.textblue : Fonts.textnumber]}>
        {t(label)}
      </Text>
      {isNew === value && <View style={[styles.pointer, { borderTopColor: Colors.secondary }]} />}
    </Press>
  );

  return (
    <Ground picture={getImage('pos/products/insurance', banner.picture)}>
      <FormScroll contentContainerStyle={[layout.content, styles.content]} onDone={() => void submit()}>
        <Headline {...banner} />
        <Card>
          <View role="radiogroup" style={[styles.toggle, { backgroundColor: Colors.shadowmediumblue }]}>
            {half('New', true)}
            {half('Renew', false)}
          </View>
          <View>
            <Input
              control={control}
              name="RegNo"
              label={isNew ? 'RTO / Registration Number' : 'Registration Number'}
              placeholder={`Enter ${banner.noun} Number eg. TN09BY2561`}
              autoCapitalize="characters"
              register={VehicleRegNumber(isNew, t)}
            />
            <WideButton
              text="Next"
              disabled={!watch('RegNo') || Boolean(formState.errors.RegNo)}
              onClick={submit}
            />
          </View>
        </Card>
        <View style={layout.row}>
          <Badge image="g.png" caption={t('Star Rating')}>
            <Text style={[Fonts.tiny, Fonts.bold, Fonts.textblue]}>4.7</Text>
            <Stars rating="4.7" size={11} />
          </Badge>
          <Badge image="hand.png" caption={t('Customers')}>
            <Text style={[Fonts.tiny, Fonts.textblue]}>
              <Text style={Fonts.bold}>2.5+ </Text>
              {t('Happy')}
            </Text>
          </Badge>
        </View>
      </FormScroll>
    </Ground>
  );
}

/**
 * The highlight stays in the rest of the banner, since the name is needed for its translation.
 */
function Headline({ lines: [first, second], box, subtitle, ...banner }: Banner) {
  const { t } = useTranslation();
  // Translated apart from the sentences around it, so a translation has to contain these same
  // words to be coloured.
  const highlight = t(banner.highlight);
  const { Colors, Fonts, Layout } = useTheme();
  const title = [Fonts.regular, Fonts.bold, Fonts.textblue, Fonts.center];
  // Takes the first two pieces of the split, so the highlight should occur no more than once: text
  // after a second one would be lost.
  const marked = (text: string) => {
    const [before, after] = text.split(highlight);
    // No match leaves a single piece and "after" undefined. A highlight at the end gives an empty
    // string instead: "Plan starting @ ₹538 /Year*" splits into "Plan starting @ " and "", which
    // must still be coloured. A test for a falsy value would miss it.
    if (after === undefined) return text;
    return (
      <>
        {before}
        <Text style={[Fonts.bold, Fonts.textpink]}>{highlight}</Text>
        {after}
      </>
    );
  };
  return (
    <View>
      <Text role="heading" style={title}>
        {marked(t(first))}
      </Text>
      <View style={[layout.row, Layout.justifyContentCenter]}>
        <Text style={title}>{t(second)}</Text>
        {box ? (
          <View style={[styles.box, { backgroundColor: Colors.pink }]}>
            <Text style={[Fonts.small, Fonts.bold, Fonts.white]}>{t(box)}</Text>
          </View>
        ) : null}
      </View>
      <Text style={[Fonts.ltiny, Fonts.textnumber, Fonts.center, styles.subtitle]}>
        {marked(t(subtitle))}
      </Text>
    </View>
  );
}

/**
 * A card with a picture beside a figure, which the caller passes as children, and a caption that
 * is expected to be translated already.
 */
function Badge({ image, caption, children }: { image: string; caption: string; children: ReactNode }) {
  const { Fonts } = useTheme();
  return (
    <View style={[cardStyle, styles.badge]}>
      <Imageurl path="dashboard/insurance" name={image} style={styles.mark} />
      <View style={layout.fill}>
        <View style={styles.figure}>{children}</View>
        <Text style={[Fonts.microB, Fonts.textnumber]}>{caption}</Text>
      </View>
    </View>
  );
}

/**
 * The pointer is a box without content, so its 7-wide borders make it 14 by 14. With just the top
 * border coloured it becomes a triangle pointing down. At bottom -13 it hangs 13 below its half
 * and overlaps it by 1, which leaves no gap.
 */
const styles = StyleSheet.create({
  content: { paddingTop: 8 },
  box: { paddingHorizontal: 10, paddingVertical: 2, borderRadius: 8 },
  subtitle: { marginTop: 6 },
  toggle: { flexDirection: 'row', marginBottom: 8, borderRadius: 12 },
  half: { flex: 1, alignItems: 'center', borderRadius: 12 },
  pointer: { position: 'absolute', bottom: -13, borderWidth: 7, borderColor: 'transparent' },
  badge: {
    flex: 1,
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingVertical: 10,
    paddingHorizontal: 6,
  },
  mark: { width: 35, height: 35 },
  figure: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
