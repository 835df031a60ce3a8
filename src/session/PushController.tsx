// No screen uses this.
import { Component } from 'react';
import { View } from 'react-native';

import { Alert } from '@/platform/alert';
import * as push from '@/platform/push';
import { siteConfig } from '@/settings';

/** Shows messages that arrive while the app is open as plain alerts, where nothing draws the in-app notice. */
export class PushController extends Component {
  private remove = () => {};

  override componentDidMount() {
    this.remove = push.onMessage(({ body }) => Alert.alert(siteConfig.siteName, body));
    push.acceptBackgroundMessages().catch(() => {});
  }

  override componentWillUnmount() {
    this.remove();
  }

  override render() {
    return <View />;
  }
}
