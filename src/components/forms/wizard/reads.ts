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

export class ReadBook {
  private readonly steps = new Map<string, Reads>();

  of(step: number, build = 0): Reads {
    const key = `${step} ${build}`;
    const reads = this.steps.get(key) ?? new Reads();
    this.steps.set(key, reads);
    return reads;
  }
}
