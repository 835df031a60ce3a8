import { walkRelease } from './phoneWalks';

walkRelease('android');
