/*
 * The sounds of a conversation. They belong to it and not to their rows: a list takes rows away and draws them anew, also
 * while one listens.
 */
import { NavigationContext } from '@react-navigation/native';
import { createContext, use, useEffect, useState, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

import { whileInFront } from '@/hooks/useCovered';
import { playSound, type Sound, type SoundStatus } from '@/platform/sound';

/** The one that is heard: starting another, or a recording, stops it. */
let heard: Player | undefined;
export function hearOnly(player?: Player): void {
  if (heard !== player) heard?.pause();
  heard = player;
}

class Player {
  state: { position: number; duration: number; playing: boolean; loading: boolean };
  private sound?: Sound;
  /** Whether it is to be heard: also while it is being opened, and while the phone interrupts it. */
  private isWanted = false;
  private readonly watchers = new Set<() => void>();

  constructor(duration: number) {
    this.state = { position: 0, duration, playing: false, loading: false };
  }

  watch = (watcher: () => void) => {
    this.watchers.add(watcher);
    return () => void this.watchers.delete(watcher);
  };

  private change(facts: Partial<Player['state']>) {
    this.state = { ...this.state, ...facts };
    this.watchers.forEach((watcher) => watcher());
  }

  private follow = (now?: SoundStatus) => {
    // One that broke off is opened anew by the next press.
    if (!now) this.sound = undefined;
    if (now?.finished) {
      this.isWanted = false;
      this.sound?.rewind();
    }
    this.change({
      position: now && !now.finished ? now.position : 0,
      duration: now?.duration ?? this.state.duration,
      playing: !!now?.playing && !now.finished,
    });
  };

  private async open(uri: string) {
    this.change({ loading: true });
    try {
      this.sound = await playSound(uri, this.follow);
      if (!this.isWanted) this.release();
    } catch (error) {
      // Whoever has gone on meanwhile need not hear of it.
      if (this.isWanted) throw error;
    } finally {
      this.change({ loading: false });
    }
  }

  /** Plays or pauses. Throws when that cannot be played. */
  async toggle(uri: string) {
    if (!uri || this.state.loading) return;
    if (this.state.playing) return this.pause();
    hearOnly(this);
    this.isWanted = true;
    if (this.sound) this.sound.play();
    else await this.open(uri);
  }

  pause() {
    if (!this.state.playing) return this.end();
    this.isWanted = false;
    this.sound?.pause();
  }

  /**
   * A phone goes on by itself with a sound that it has interrupted, even if that was paused since: only one that is given
   * back stays silent. What the user has paused is not interrupted, and keeps its place.
   */
  end() {
    if (this.isWanted) this.release();
  }

  /** The next press opens it anew. */
  release() {
    this.isWanted = false;
    this.sound?.release();
    this.follow();
  }
}

export class Players {
  private readonly byFile = new Map<string, Player>();

  of(file: string, duration: number): Player {
    const player = this.byFile.get(file) ?? new Player(duration);
    this.byFile.set(file, player);
    return player;
  }
  pause = () => this.byFile.forEach((player) => player.pause());
  end = () => this.byFile.forEach((player) => player.end());
  release = () => this.byFile.forEach((player) => player.release());
  /** Ends those whose message is gone. */
  keepOnly = (messages: readonly { file?: string | null }[]) => {
    const files = new Set(messages.map(({ file }) => file));
    this.byFile.forEach((player, file) => files.has(file) || player.release());
  };
}

export const PlayersContext = createContext(new Players());

/** For a conversation: its players, which end with it and rest while it is covered, where nobody could stop them. */
export function usePlayers() {
  const screen = use(NavigationContext);
  const [players] = useState(() => new Players());
  useEffect(() => whileInFront(screen, () => players.pause), [screen, players]);
  useEffect(() => {
    const watch = AppState.addEventListener('change', (state) => state === 'background' && players.end());
    return () => {
      watch.remove();
      players.release();
    };
  }, [players]);
  return players;
}

/** The player of a file, and how it stands. */
export function usePlayer(file: string, duration: number) {
  const player = use(PlayersContext).of(file, duration);
  return [player, useSyncExternalStore(player.watch, () => player.state)] as const;
}
