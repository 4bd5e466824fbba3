import type { ReceivedFile, RequestFields } from './request-fields.ts';

/** A call as the server received it, without its credentials. */
export interface ReceivedRequest {
  /** The `event_post` of the call; its report or its `action` when it has none. */
  operation: string;
  /** User name of the caller, empty when no credentials were accepted. */
  username: string;
  fields: Record<string, string>;
  files: readonly ReceivedFile[];
  success: boolean;
}

/** What is kept of a call for those who test the app. */
export function received(fields: RequestFields, username: string, reply: object): ReceivedRequest {
  return {
    operation: fields.text('event_post') || fields.text('frm') || fields.text('action'),
    username,
    fields: fields.withoutSecrets(),
    files: fields.files,
    success: 'success' in reply && reply.success === true,
  };
}
