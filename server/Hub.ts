import type { Connection } from './Connection';
import type { Person } from './world/people';
import type { World } from './world/World';

/** One device's connection to a hub. */
export interface Peer {
  world: World;
  person: Person;
  /** Records go as a text within the message, which is what the application reads. */
  send(event: string, ...values: unknown[]): void;
  readonly line: Connection;
  /** Ends the connection, which both sides notice. */
  drop(): void;
}

/** What people are connected to for as long as something goes on between them. */
export interface Hub {
  joined(peer: Peer): void;
  left(peer: Peer): void;
  /** What a device can ask for. It hears that this was done, or what was thrown instead. */
  methods: Record<string, (peer: Peer, value: unknown) => void>;
  /** Devices that are kept out for now. */
  refuses?(world: World, person: Person): boolean;
  /** How long somebody's devices have to wait until they get through. */
  holdsUp?(world: World, person: Person): number;
}
