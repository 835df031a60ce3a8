type Session = {
  logout: () => unknown;
  /** Above 0 once the server has confirmed a session in this run. */
  getLoginGeneration: () => number;
  /** Another number for each session: raised at sign-in and at logout. */
  getSessionNumber: () => number;
};

let session: Session = { logout: () => {}, getLoginGeneration: () => 0, getSessionNumber: () => 0 };

/** What the GraphQL client knows of the session. The session itself sends requests, so it fills this in. */
export const sessionGate = {
  set(filled: Session) {
    session = filled;
  },
  getSessionNumber: () => session.getSessionNumber(),
  isConfirmed: () => session.getLoginGeneration() > 0,
  logout: async () => {
    await session.logout();
  },
};
