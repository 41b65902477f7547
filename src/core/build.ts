// the build puts them in
declare const __APP_VERSION__: string
declare const __APP_BUILD_ID__: string

/** For people: "1.2.247". */
export const APP_VERSION = __APP_VERSION__

/** Sixteen hexadecimal digits, others for every build. */
export const APP_BUILD_ID = __APP_BUILD_ID__
