/** What a task answers; nothing when it fails, or takes longer than so many milliseconds. */
export function inTime<Answer>(limit: number, task: Promise<Answer>): Promise<Answer | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const end = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => resolve(undefined), limit);
  });
  return Promise.race([task, end])
    .catch(() => undefined)
    .finally(() => clearTimeout(timer));
}
