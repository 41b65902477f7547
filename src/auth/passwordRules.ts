export interface PasswordRequirement {
  label: string
  test: (password: string) => boolean
}

/** The rules for every new password of the application; the backend asks for the same ones. */
export const PASSWORD_REQUIREMENTS: readonly PasswordRequirement[] = [
  { label: 'Minimum 12 znaków', test: (password) => password.length >= 12 },
  { label: 'Wielka litera (A-Z)', test: (password) => /[A-Z]/.test(password) },
  { label: 'Mała litera (a-z)', test: (password) => /[a-z]/.test(password) },
  { label: 'Cyfra (0-9)', test: (password) => /[0-9]/.test(password) },
  {
    label: 'Znak specjalny (!@#$%^&*)',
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
