/** Who reads how to do something has an account. */
export const SignInButton = () => (
  <a className="k-btn" href="/auth">
    Zaloguj się
  </a>
)
