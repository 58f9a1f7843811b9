import type { Observable } from 'rxjs';
import type { ActionRecord } from '#/data/core';
import type { FormAnswer, Id } from '#/data/records';

export interface ConversationMessage {
  FormId: Id;
  ConversationId: Id;
}

/** The live connection that duels and live quizzes are played over. */
export interface DuelHub {
  /** What it hears, as records for the page's store. Whoever stops listening closes the connection. */
  connect(): Observable<ActionRecord>;
  /** Fails where the answer did not get through. */
  answer(answer: FormAnswer): Promise<void>;
  sayReady(formId: Id): Promise<void>;
  /** Ends once the rival's side knows. */
  leave(formId: Id): Promise<void>;
  say(message: ConversationMessage): Promise<void>;
}

/** Null until the duels have brought their connection: then no answer to a duel can be sent. */
export let duelHub: DuelHub | null = null;

export function setDuelHub(hub: DuelHub | null): void {
  duelHub = hub;
}
