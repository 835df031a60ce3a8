import { cache } from './cache';

const PERIOD = 300_000;
const LARGEST = 5 * 1024 * 1024;

/** The lists that grow while the app is used. */
const LISTS = [
  'MyLeads',
  'FinLeads',
  'MyFollowups',
  'MyContactFollowups',
  'MyTasks',
  'MyTaskSchedules',
  'AssignedTasks',
];

let timer: ReturnType<typeof setInterval> | undefined;

function cleanUp() {
  try {
    if (JSON.stringify(cache.extract()).length <= LARGEST) return;
    console.log('Cache size exceeds 5MB, performing cleanup...');
    // Screens keep what they show until they next read.
    for (const fieldName of LISTS) cache.evict({ id: 'ROOT_QUERY', fieldName, broadcast: false });
    cache.gc();
    console.log('Cache cleanup completed');
  } catch (error) {
    console.error('Cache cleanup error:', error);
  }
}

export function startCacheCleanup() {
  stopCacheCleanup();
  timer = setInterval(cleanUp, PERIOD);
}

export function stopCacheCleanup() {
  clearInterval(timer);
  timer = undefined;
}
