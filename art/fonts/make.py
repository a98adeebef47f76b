#!/usr/bin/python3
"""Makes the game's Chinese font. It takes the letters of simplified Chinese, Latin and Cyrillic from a font for all
of East Asia, which is ten times as large.

That font and the tools come with the Debian packages fonts-noto-cjk-extra and python3-fonttools.
"""
import json
from pathlib import Path

from fontTools import subset

SOURCE = "/usr/share/fonts/opentype/noto/NotoSansCJK-Black.ttc"
SIMPLIFIED = 2
ASSETS = Path(__file__).parents[2] / "assets"
TARGET = ASSETS / "fonts/NotoSansSC_900Black.otf"


def common(code):
    """Returns True if the letter is in everyday use in simplified Chinese or in a western language."""
    try:
        return 0xA0 <= code < 0x180 or bool(chr(code).encode("gb2312"))
    except UnicodeEncodeError:
        return False


letters = {code for code in range(0x20, 0xFFFF) if common(code)}
for file in (ASSETS / "texts").glob("*.json"):
    for text in json.loads(file.read_text("utf-8")).values():
        letters.update(map(ord, text.get("zh", "")))

options = subset.Options(font_number=SIMPLIFIED, layout_features=[], hinting=False, notdef_outline=True,
                         drop_tables=["BASE", "VORG", "vhea", "vmtx", "DSIG"])
font = subset.load_font(SOURCE, options)
subsetter = subset.Subsetter(options)
subsetter.populate(unicodes=letters)
subsetter.subset(font)
subset.save_font(font, str(TARGET), options)
print(f"{TARGET.name}: {len(font.getGlyphOrder())} letters, {TARGET.stat().st_size // 1024} KB")
