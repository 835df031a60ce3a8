import { walkRelease } from './phoneWalks';

walkRelease('ios');
