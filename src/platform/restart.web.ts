export async function restart(): Promise<void> {
  window.location.reload();
}

export const hasRestarted = async () => false;
