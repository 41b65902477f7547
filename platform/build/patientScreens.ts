import { configure } from '@testing-library/react/pure'

export * from '@testing-library/react/pure'

/** Tests that import `@testing-library/react` get this: whoever waits for a screen does not give up after a second. */
configure({ asyncUtilTimeout: 15_000 })
