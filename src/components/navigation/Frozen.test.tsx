import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState, type ReactElement } from 'react';
import { Text } from 'react-native';

import { FlashMessage } from '@/components/ui/FlashMessage';
import { Modal } from '@/components/ui/Modal';
import { Sheet } from '@/components/ui/Sheet';
import { useStayOffline } from '@/entries/useStayOffline';
import '@/translations';
import { showMessage } from '@/utils/flash';

import { Frozen } from './Frozen';

jest.useFakeTimers();

const Stack = createStackNavigator();
const navigation = createNavigationContainerRef<{ Fund: undefined; Lumpsum: undefined }>();
const layout = ({ children }: { children: ReactElement }) => <Frozen>{children}</Frozen>;
const Lumpsum = () => <Text>Lumpsum</Text>;

const open = (Fund: () => ReactElement) =>
  render(
    <>
      <NavigationContainer ref={navigation}>
        <Stack.Navigator screenOptions={{ headerShown: false }} screenLayout={layout}>
          <Stack.Screen name="Fund" component={Fund} />
          <Stack.Screen name="Lumpsum" component={Lumpsum} />
        </Stack.Navigator>
      </NavigationContainer>
      <FlashMessage />
    </>,
  );
const wait = (ms = 1500) => act(() => jest.advanceTimersByTimeAsync(ms));

it('shows messages on the screen to which a sheet has led', async () => {
  open(function Fund() {
    const [isOpen, setOpen] = useState(true);
    const go = () => {
      setOpen(false);
      navigation.navigate('Lumpsum');
    };
    return (
      <Sheet open={isOpen} setOpen={setOpen} label="Buy">
        <Text onPress={go}>Once</Text>
      </Sheet>
    );
  });
  await wait();
  fireEvent.press(screen.getByText('Once'));
  await wait();
  await act(async () => showMessage({ message: 'The order was refused' }));
  screen.getByText('The order was refused');
  await act(async () => navigation.goBack());
  await wait();
  expect(screen.queryByText('Once')).toBeNull();
});

it('takes a viewer away with its screen, and leaves what was typed in sight', async () => {
  open(function Fund() {
    return (
      <Modal viewer>
        <Text>Factsheet</Text>
      </Modal>
    );
  });
  await wait();
  screen.getByText('Factsheet');
  await act(async () => navigation.navigate('Lumpsum'));
  await wait();
  expect(screen.queryByText('Factsheet', { includeHiddenElements: true })).toBeNull();
  await act(async () => navigation.goBack());
  await wait();
  screen.getByText('Factsheet');
  screen.unmount();
  await wait();

  open(function Fund() {
    const [isOpen, setOpen] = useState(true);
    useStayOffline();
    return (
      <Modal visible={isOpen}>
        <Text onPress={() => setOpen(false)}>Half a form</Text>
      </Modal>
    );
  });
  await wait();
  await act(async () => navigation.navigate('Lumpsum'));
  await wait();
  const done = screen.getByText('Half a form', { includeHiddenElements: true });
  await act(async () => fireEvent.press(done));
  await wait();
  expect(screen.queryByText('Half a form', { includeHiddenElements: true })).toBeNull();
});
