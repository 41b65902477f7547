-- What the guests' second screen shows. It works without sign-in and renews its addresses itself.
select files.bucket('customer-display-media', see => 'anyone', write => 'pos_can_access_config pos',
  types => '{image/jpeg,image/png,image/webp,video/mp4,video/webm}');
