select files.bucket('branch-logos', public => true, path => 'organization/branch', see => 'member',
  write => 'edit branches in branch', types => '{image/png,image/jpeg}');
