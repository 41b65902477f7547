/** For people: "1.2.247". */
export const APP_VERSION: string = import.meta.env.APP_VERSION

/** Sixteen hexadecimal digits, others for every build. */
export const APP_BUILD_ID: string = import.meta.env.APP_BUILD_ID
