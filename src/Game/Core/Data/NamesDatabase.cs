using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Core.Data;

/// <summary>Draws random names for people. Each name is given only once; asking for more than there are throws an
/// error.</summary>
public sealed class NamesDatabase : Component
{
    const int MaxNameLength = 10;

    /// <summary>Women's first names, one a line. The three lists below it are written the same way.</summary>
    public string femaleNamesAsset = "";
    public string maleNamesAsset = "";
    public string lastNamesAsset = "";
    public string hobbies = "";
    public Sprite[] countries = [];

    public List<string> femaleNames = [];
    public List<string> maleNames = [];
    public List<string> lastNames = [];
    public List<string> hobbiesStrings = [];

    protected override void OnCreate()
    {
        femaleNames = [.. femaleNamesAsset.Split('\n')];
        maleNames = [.. maleNamesAsset.Split('\n')];
        lastNames = [.. lastNamesAsset.Split('\n')];
        hobbiesStrings = [.. hobbies.Split('\n')];
    }

    public string GetFemaleName() => Take(femaleNames);
    public string GetMaleName() => Take(maleNames);
    public string GetLastName() => Take(lastNames);
    public string GetHobby() => hobbiesStrings.PickRandom()!;
    public Sprite GetCountries() => countries.PickRandom()!;

    /// <summary>Returns the first names that haven't been given yet.</summary>
    public List<string> GetAllNames() => [.. femaleNames, .. maleNames];

    public void RemoveOversize() => femaleNames.RemoveAll(static name => name.Length > MaxNameLength);

    static string Take(List<string> names)
    {
        int place = GameRandom.Range(0, names.Count);
        string name = names[place];
        names.RemoveAt(place);
        return name;
    }
}
