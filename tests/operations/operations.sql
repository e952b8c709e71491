-- Live events to look at: one runs, two are over. They go into progress that the game has begun:
-- sqlite3 FOLDER/database.sqlite < tests/operations/operations.sql
INSERT INTO Operations_v3 (id, reference_id, start_date, end_date, resets_rv, json) VALUES
(1, 301, strftime('%s', 'now', '-1 day'), strftime('%s', 'now', '+2 days'), 2, '{
    "c": 100, "t_c": 0, "m_c": 4, "t": 0, "e_c": 5, "r_l_f": 3, "r_l_v": 3, "c_c": 2, "c_a": 100, "c_r_i": 50,
    "locs": [{"l": "en", "t": "Midnight at the circus", "d": "Five levels, three restarts. Who collects the most stars?"}],
    "achs": [
        {"t": 1, "r_c": 4, "r_n": "killer_robot"}, {"t": 1, "r_c": 2, "r_a": 2000}, {"t": 1, "r_c": 3, "r_a": 5},
        {"t": 1, "r_c": 1, "r_n": "3", "r_a": 3}, {"t": 2, "r_c": 2, "r_a": 1000}, {"t": 2, "r_c": 1, "r_n": "4", "r_a": 2},
        {"t": 3, "r_c": 2, "r_a": 400}, {"t": 4, "r_c": 3, "r_a": 1}]}'),
(2, 302, strftime('%s', 'now', '-4 days'), strftime('%s', 'now', '-2 days'), 1, '{
    "c": 5, "t_c": 0, "m_c": 2, "t": 3, "e_c": 8, "r_l_f": 5,
    "locs": [{"l": "en", "t": "Save the neighbours", "d": "Hostages everywhere. Aim well."}],
    "achs": [{"t": 1, "r_c": 2, "r_a": 900}, {"t": 2, "r_c": 2, "r_a": 500}, {"t": 2, "r_c": 1, "r_n": "4", "r_a": 2}]}'),
(3, 303, strftime('%s', 'now', '-9 days'), strftime('%s', 'now', '-7 days'), 0, '{
    "c": 3, "t_c": 0, "m_c": 1, "t": 2, "e_c": 4,
    "locs": [{"l": "en", "t": "The long throw"}], "achs": [{"t": 1, "r_c": 3, "r_a": 2}]}');
UPDATE Operations_v3 SET playing = 1, completes = 1, best_stars = 14, best_progression = 6 WHERE id = 2;
UPDATE Operations_v3 SET playing = 1, completes = 2, best_stars = 3, claimed = 1 WHERE id = 3;
INSERT INTO Opponents_v3 (operation_id, display_name, score) VALUES
(2, 'Ines', 17), (2, 'Marek', 14), (2, 'Yuki', 11), (3, 'Ada', 9), (3, 'Tom', 7), (3, 'Oya', 5);
INSERT INTO Opponents_v3 (operation_id, display_name, score)
WITH RECURSIVE places (place) AS (SELECT 1 UNION ALL SELECT place + 1 FROM places WHERE place < 100)
SELECT 1, 'Player ' || place, max(15 - place / 3, 0) FROM places;
