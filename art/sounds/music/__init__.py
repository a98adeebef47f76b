"""The music: scores of our own, played on sampled instruments."""
