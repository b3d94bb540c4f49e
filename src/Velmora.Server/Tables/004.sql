-- How quick the made-up players are whom chance brings: 1 the slowest.
CREATE TABLE duellists (account INTEGER PRIMARY KEY, hand INTEGER NOT NULL);
