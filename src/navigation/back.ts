import { getCurrentRoute, navigationRef, rootNavigation } from '@/utils/navigation';
import { markWish } from '@/utils/presses';

/** What the phone's back button does unless a screen takes the press. Where the answer is false, the phone leaves the app. */
export function handleBack(): boolean {
  if (!navigationRef.isReady()) return false;
  if (navigationRef.canGoBack()) {
    markWish();
    navigationRef.goBack();
    return true;
  }
  const name = getCurrentRoute()?.name;
  if (!name || name === 'CommonDashboard') return false;
  // Signed out there is no such route: the press ends here.
  rootNavigation.navigate('CommonDashboard');
  return true;
}
