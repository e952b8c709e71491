"""What a translation may get wrong: missing texts, placeholders that the code fills, texts longer than their place."""
import fnmatch
import json
import re

placeholders = {
    "chapter": "%i", "daily.reward.day": "%i", "games.best": "%i", "skip.buy.plural": "%i",
    "shop.claim": "%i%i", "vip.popup.subscribe": "%i%i", "vip.popup.subscribe.2": "%i%i",
    "question": "%s", "multiplayer.online.count": "%s", "multiplayer.duel.waiting": "%s",
    "multiplayer.duel.victory": "%s", "multiplayer.duel.defeat": "%s", "multiplayer.duel.forfait": "%s",
}
speaks_of_the_game = "gdpr", "review"  # these texts may name it, once

longest = {
    "level.fail.tip": 8, "vend.name": 9, "skins.new.title": 5, "daily.reward.game": 5, "solt.again.tip": 6,
    "powerups.?.active": 24, "chapter.name.*": 18, "chara.*": 16,
    "normal.title": 14, "grenade.title": 14, "hostages.title": 14, "backfire.title": 14, "missions.title": 14,
    "seasons.title": 14, "shop.title": 14, "skins.title": 14, "vip.*.title": 14, "operation.title": 14,
    "spacewars": 14, "easter": 14, "stpatrickday": 14, "valentine": 14, "chinesenewyear": 14, "christmas": 14,
    "thanksgiving": 14, "halloween": 14,
}


def pairs_in(path):
    """Keys and texts as they stand there, also what is there twice."""
    try:
        pairs = json.loads(path.read_text("utf-8"), object_pairs_hook=tuple)
    except ValueError as error:
        raise SystemExit(f"{path}: {error}")
    if not isinstance(pairs, tuple):
        raise SystemExit(f"{path} isn't an object of keys and texts")
    return pairs


def faults(folder):
    """One line for each text that breaks a rule, in all languages."""
    for path in sorted(folder.rglob("*.json")):
        name = path.relative_to(folder)
        try:
            pairs, english = pairs_in(path), pairs_in(path.with_name("en.json"))
        except OSError as error:
            yield f"{name}: {error}"
            continue
        keys, wanted = ([key for key, _ in texts] for texts in (pairs, english))
        yield from (f"{name}: {key} is missing, so players read the key" for key in wanted if key not in keys)
        for i, (key, text) in enumerate(pairs):
            if not isinstance(text, str):
                yield f"{name}: {key} isn't a text"
                continue
            allowed = {placeholders.get(key, "")} | ({"%s"} if path.parent.name in speaks_of_the_game else set())
            found = "".join(re.findall("%.?", text))
            if found not in allowed:
                yield f'{name}: {key} holds "{found}", but the code fills "{max(allowed)}"'
            if key in keys[:i]:
                yield f"{name}: {key} is there twice"
            if key not in wanted:
                yield f"{name}: {key} isn't in en.json"
            for pattern, length in longest.items():
                if fnmatch.fnmatchcase(key, pattern) and len(text) > length:
                    yield f"{name}: {key} is longer than {length} letters"
