import { account } from './account';
import { accounting } from './accounting';
import { applications } from './applications';
import { calculators } from './calculators';
import { calls } from './calls';
import { core } from './core';
import { credit } from './credit';
import { earnings } from './earnings';
import { finance } from './finance';
import { fundOrders } from './fundOrders';
import { fundResearch } from './fundResearch';
import { funds } from './funds';
import { goals } from './goals';
import { health } from './health';
import { home } from './home';
import { hr } from './hr';
import { insurance } from './insurance';
import { landing } from './landing';
import { leadKit } from './leadKit';
import { leads } from './leads';
import { marketing } from './marketing';
import { meetings } from './meetings';
import { motor } from './motor';
import { onboarding } from './onboarding';
import { payouts } from './payouts';
import { plots } from './plots';
import { refusals } from './refusals';
import { saves } from './saves';
import { tasks } from './tasks';
import { team } from './team';
import { training } from './training';
import { vendors } from './vendors';

/** Tamil for the texts that screens write out in English and the common table leaves out, a file for each feature. */
export const moreTamil: Record<string, string> = {
  ...refusals,
  ...core,
  ...saves,
  ...leads,
  ...account,
  ...credit,
  ...applications,
  ...home,
  ...accounting,
  ...finance,
  ...health,
  ...funds,
  ...goals,
  ...fundOrders,
  ...fundResearch,
  ...calculators,
  ...calls,
  ...earnings,
  ...hr,
  ...insurance,
  ...landing,
  ...leadKit,
  ...plots,
  ...marketing,
  ...meetings,
  ...onboarding,
  ...tasks,
  ...team,
  ...training,
  ...vendors,
  ...payouts,
  ...motor,
};
