using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Keeps signs that can hang over the hero's head, such as that of a full bag, from covering each other:
/// notices make room for all others.</summary>
public sealed class OverHero : Listed<OverHero>
{
    /// <summary>Whether this is a notice, which needs a <see cref="StaysInSight"/> to move aside.</summary>
    public bool isNotice;

    /// <summary>Areas on the screen, in pixels, of the signs for which this notice makes room. Among them are notices
    /// that were there before.</summary>
    public List<Rect> Others
    {
        get
        {
            var areas = new List<Rect>();
            bool isOlder = true;
            foreach (var other in All)
                if (other == this)
                    isOlder = false;
                else if (isOlder || !other.isNotice)
                    areas.Add(Ui.AreaOnScreen((RectTransform)other.transform));
            return areas;
        }
    }
}
