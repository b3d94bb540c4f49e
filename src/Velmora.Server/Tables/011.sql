-- By which a gift's question is known when it comes again, however late, and what was in it.
ALTER TABLE gifts_taken ADD COLUMN request TEXT NOT NULL DEFAULT '';
ALTER TABLE gifts_taken ADD COLUMN gift TEXT NOT NULL DEFAULT '';
