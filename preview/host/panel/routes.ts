import { Hono } from 'hono';

export const panel = new Hono();
