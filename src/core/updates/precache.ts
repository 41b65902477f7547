/** Stands in the name of each cache that holds the files of a build; all other caches may be emptied at any time. */
export const PRECACHE_NAME_MARKER = 'kelmora-build'
