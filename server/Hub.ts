import type { Connection } from './Connection';
import type { Person } from './world/people';
import type { World } from './world/World';

/** One device's connection to a hub. */
export interface Peer {
  world: World;
  person: Person;
  /** Sends objects as JSON strings within the message, as the app expects. */
  send(event: string, ...values: unknown[]): void;
  readonly connection: Connection;
  /** Closes the connection. Both sides notice. */
  drop(): void;
}

/** A SignalR hub. Devices are connected to it during a duel or a live quiz. */
export interface Hub {
  joined(peer: Peer): void;
  left(peer: Peer): void;
  /** Called by devices, which receive a completion or the error that was thrown. */
  methods: Record<string, (peer: Peer, value: unknown) => void>;
  /** Whether to reject connections of this user at the moment. */
  refuses?(world: World, person: Person): boolean;
  /** How many milliseconds connections of this user have to wait. */
  blockedForMs?(world: World, person: Person): number;
}
