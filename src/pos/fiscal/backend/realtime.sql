select realtime.publish('midnight_fiscal_signals');
