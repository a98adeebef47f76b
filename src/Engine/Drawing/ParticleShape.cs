namespace Dunefall.Engine.Drawing;

/// What one particle looks like.
public enum ParticleShape
{
    /// Soft-edged dust.
    Puff,
    /// A solid, lit crumb.
    Chip,
    /// A thin coloured paper that tumbles.
    Confetti,
    /// A small bright star.
    Sparkle,
}
