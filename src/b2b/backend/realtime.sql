select realtime.publish('inter_org_order_corrections');
