export interface PasswordRequirement {
  /** Names its text. */
  name: 'length' | 'capital' | 'small' | 'digit' | 'special'
  test: (password: string) => boolean
}

/** The rules for every new password of the application; the backend asks for the same ones. */
export const PASSWORD_REQUIREMENTS: readonly PasswordRequirement[] = [
  { name: 'length', test: (password) => password.length >= 12 },
  { name: 'capital', test: (password) => /[A-Z]/.test(password) },
  { name: 'small', test: (password) => /[a-z]/.test(password) },
  { name: 'digit', test: (password) => /[0-9]/.test(password) },
  {
    name: 'special',
    test: (password) => /[!#$%&'()*+,\-./:;<=>?[\]^_{}@"\\|]/.test(password),
  },
]

export const isPasswordValid = (password: string, requirements = PASSWORD_REQUIREMENTS) =>
  requirements.every(({ test }) => test(password))

/** From 0 to 100: the share of the rules that the password meets. */
export const getPasswordStrength = (password: string, requirements = PASSWORD_REQUIREMENTS) =>
  password === ''
    ? 0
    : Math.round((requirements.filter(({ test }) => test(password)).length / requirements.length) * 100)
