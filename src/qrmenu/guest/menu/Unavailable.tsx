/**
 * Static notice, without props or state, that a menu cannot be shown.
 */
export const Unavailable = () => (
  <main className="g-notice">
    <h1>Menu niedostępne</h1>
    <p>To menu nie istnieje lub jest tymczasowo nieaktywne.</p>
  </main>
)
