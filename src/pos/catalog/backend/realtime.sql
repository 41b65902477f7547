select realtime.publish('pos_terminals');
