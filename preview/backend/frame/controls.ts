import { Hono } from 'hono';

import { accounts, isAccountKey, type AccountKey } from '../../accounts';
import { sessionRecord } from '../records/user';
import { findMember, tokenOf, type Sms } from '../world/members';
import type { World } from '../world/world';
import { jsonFor } from './api';
import { readInput } from './input';
import type { Switches } from './switches';
import { isTroubleKind, type Trouble, type Troubles } from './troubles';

/** What `GET /preview/backend` answers, and every change below it. */
export type BackendState = {
  troubles: Trouble[];
  switches: ReturnType<Switches['list']>;
  /** Oldest first. */
  smsCodes: Sms[];
  /** Operations that the app has asked for and no area answers, as "GET /api/1.0/…". */
  missing: string[];
};

/** What the app holds after a login as this account. Of the anonymous account it holds the token alone. */
function sessionOf(world: World, account: AccountKey) {
  const member = findMember(world, accounts[account].id);
  return account === 'anonymous' ? { token: tokenOf(member), user: null } : sessionRecord(world, member);
}

/** The routes through which the panel, and whoever else runs in another process, drives the backend. */
export function createControls(world: World, troubles: Troubles, switches: Switches, missing: Set<string>) {
  const state = (): BackendState => ({
    troubles: troubles.list(),
    switches: switches.list(),
    smsCodes: world.smsCodes,
    missing: [...missing],
  });

  return new Hono()
    .get('/preview/session/:account', (context) => {
      const account = context.req.param('account');
      if (!isAccountKey(account)) return context.text(`There is no account "${account}"`, 404);
      return jsonFor(context.req, sessionOf(world, account));
    })
    .get('/preview/backend', (context) => context.json(state()))
    .post('/preview/backend/troubles', async (context) => {
      const input = readInput(await context.req.json());
      const kind = input.text('kind');
      if (!isTroubleKind(kind)) return context.text(`There is no trouble "${kind}"`, 400);
      troubles.set(kind, {
        path: input.text('path') || undefined,
        once: input.sent.once === true,
        message: input.text('message') || undefined,
        delay: input.number('delay') || undefined,
      });
      return context.json(state());
    })
    .delete('/preview/backend/troubles', (context) => {
      troubles.clear();
      return context.json(state());
    })
    .post('/preview/backend/switches', async (context) => {
      const input = readInput(await context.req.json());
      const name = input.text('name');
      if (!switches.has(name)) return context.text(`There is no switch "${name}"`, 400);
      switches.set(name, input.sent.on === true);
      return context.json(state());
    });
}
