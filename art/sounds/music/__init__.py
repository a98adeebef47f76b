"""The game's music. It was written for this game and is played on sampled instruments."""
