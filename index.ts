/*
 * Registers the app's roots as soon as the bundle is loaded.
 */
import { registerRoots } from '@/app/roots';

registerRoots();
