import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { ChoiceSheet } from '@/components/ui/ChoiceSheet';
import { EmptyState } from '@/components/ui/EmptyState';
import { Fact } from '@/components/ui/Fact';
import { Loaded } from '@/components/ui/Loaded';
import { Notice } from '@/components/ui/Notice';
import { SmallButton } from '@/components/ui/SmallButton';
import { Spinner } from '@/components/ui/Spinner';
import { useTheme } from '@/theme';

import { Sample } from './Sample';

const products = ['Loan', 'Insurance', 'Mutual Fund', 'Plots'].map((label, index) => ({
  value: label,
  label,
  count: [12, 4, 0, 31][index],
}));
const wait = () => new Promise((resolve) => setTimeout(resolve, 1500));
const reload = async () => {};

export function KitPage() {
  const { Colors, Fonts } = useTheme();
  const [product, setProduct] = useState('Loan');
  const [open, setOpen] = useState(false);
  return (
    <>
      <Sample name="Card, Fact, SmallButton">
        <Card title="Personal loan" edge={Colors.success}>
          <Text style={[Fonts.ltiny, Fonts.textnumber]}>₹5,00,000 over 36 months</Text>
          <Fact icon="calendar-outline" text="Since 4 March" />
          <View style={styles.row}>
            <SmallButton beside text="Submit" icon="paper-plane-outline" onPress={wait} />
            <SmallButton beside quiet text="Cancel" onPress={reload} />
            <SmallButton quiet label="Edit" icon="pencil" onPress={reload} />
          </View>
        </Card>
        <Card icon="wallet-outline" title="Bank account">
          <Text style={[Fonts.ltiny, Fonts.textnumber]}>State Bank of India</Text>
        </Card>
      </Sample>
      <Sample name="Notice">
        <Notice>The figures are those of yesterday evening.</Notice>
        <Notice tone="warning" title="The mandate ends soon">
          Register a new one before 31 March.
        </Notice>
        <Notice tone="error">This policy has ended.</Notice>
        <Notice tone="success">All papers are here.</Notice>
      </Sample>
      <Sample name="Chips">
        <Chips options={products} value={product} onChange={setProduct} />
        <Chips even options={products.slice(0, 2)} value={product} onChange={setProduct} />
        <Chips caption="Product" options={products} value={product} onChange={setProduct} />
        <Chips wrap options={products} value={product} onChange={setProduct} color={Colors.secondary} />
      </Sample>
      <Sample name="ChoiceSheet">
        <SmallButton text={product} icon="chevron-down" onPress={() => setOpen(true)} />
      </Sample>
      <Sample name="Spinner, Loaded">
        <Spinner />
        <Loaded block read={{ state: 'failed', reload }} />
        <Loaded read={{ state: 'empty', reload }} empty="No leads found" />
      </Sample>
      <Sample name="EmptyState">
        <EmptyState icon="calendar-outline" message="No meetings" des="Those that you plan stand here." />
      </Sample>
      <ChoiceSheet
        open={open}
        setOpen={setOpen}
        title="Product"
        options={products.map(({ value, label }) => ({ value, label, icon: 'briefcase-outline' }))}
        value={product}
        onChange={setProduct}
      />
    </>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 8 } });
