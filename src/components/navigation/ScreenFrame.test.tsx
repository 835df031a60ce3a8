import { ApolloClient, ApolloLink, gql, InMemoryCache } from '@apollo/client';
import { ApolloProvider, useQuery } from '@apollo/client/react';
import { NavigationContainer, createNavigationContainerRef } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { of } from 'rxjs';

import { noteSave } from '@/graphql/saves';

import { ScreenFrame } from './ScreenFrame';

const COUNT = gql`
  query Count {
    Evidence {
      Count
    }
  }
`;
const Stack = createStackNavigator<{ Hub: undefined; Form: undefined }>();
const ref = createNavigationContainerRef<{ Hub: undefined; Form: undefined }>();

const Hub = () => <Text>{useQuery<{ Evidence: { Count: number } }>(COUNT).data?.Evidence.Count} of 10</Text>;
const Form = () => null;

it('reads the counts of a screen again when the user comes back after something was saved', async () => {
  let count = 3;
  let asked = 0;
  const link = new ApolloLink(() => {
    asked += 1;
    return of({ data: { Evidence: { __typename: 'Evidence', Count: count } } });
  });
  const client = new ApolloClient({
    cache: new InMemoryCache(),
    link,
    devtools: { enabled: false },
    defaultOptions: { watchQuery: { fetchPolicy: 'cache-and-network' } },
  });
  render(
    <ApolloProvider client={client}>
      <NavigationContainer ref={ref}>
        <Stack.Navigator screenLayout={({ children }) => <ScreenFrame>{children}</ScreenFrame>}>
          <Stack.Screen name="Hub" component={Hub} />
          <Stack.Screen name="Form" component={Form} />
        </Stack.Navigator>
      </NavigationContainer>
    </ApolloProvider>,
  );
  await screen.findByText('3 of 10');

  const visitForm = async (save?: () => void) => {
    await act(async () => ref.navigate('Form'));
    save?.();
    await act(async () => ref.goBack());
  };
  await visitForm();
  expect(asked).toBe(1);

  await visitForm(() => {
    count = 4;
    noteSave();
  });
  await screen.findByText('4 of 10');
});
