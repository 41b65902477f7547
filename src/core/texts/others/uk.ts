/*
 * Gathers the texts of all rooms for Ukrainian into one list, loaded together with this module;
 * the file paths are dropped because just the texts matter.
 */
import type { Packed } from '../roomTexts'

export default Object.values(
  import.meta.glob<Packed>('/src/**/texts.ts', { eager: true, import: 'default', query: '?uk' }),
)
