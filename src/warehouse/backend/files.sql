select files.bucket('shopping-list-photos', path => 'organization/branch', see => 'view shopping_lists in branch',
  add => 'fill shopping_lists in branch', remove => 'fill shopping_lists in branch', types => '{image/*}');
