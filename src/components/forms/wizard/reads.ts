/** The answers that a step reads while it is built, since its first values may come from them. */
export class Reads {
  readonly names = new Set<string>();
  private building = true;

  note<Answers extends object>(answers: Answers): Answers {
    if (!this.building) return answers;
    return new Proxy(answers, {
      get: (target, name) => {
        this.names.add(String(name));
        return Reflect.get(target, name);
      },
      ownKeys: (target) => {
        Object.keys(target).forEach((name) => this.names.add(name));
        return Reflect.ownKeys(target);
      },
    });
  }

  close() {
    this.building = false;
  }
}

/** By the steps' builds. */
export class ReadBook {
  private readonly steps = new Map<string, Reads>();

  of(build: string): Reads {
    const reads = this.steps.get(build) ?? new Reads();
    this.steps.set(build, reads);
    return reads;
  }
}
