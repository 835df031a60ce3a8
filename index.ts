// First of all: what every other module may rely on.
import './src/prepare';
import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';

import { App } from './src/App';
import { names } from './src/settings';

registerRootComponent(App);
// The phone may start the app under its display name or under the product's.
for (const name of [names.app, names.brand]) AppRegistry.registerComponent(name, () => App);
