using Dunefall.Content.Items;
using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Sounds;

/// <summary>Sounds of the hero's steps, movements and work.</summary>
public static class HeroSounds
{
    public static GroundSteps Steps() =>
        new() { paving = AudioClips.FindAll("step_stone"), soil = AudioClips.FindAll("step_sand") };

    public static CharacterMovements Create() => new()
    {
        ClothesClips = AudioClips.FindAll("cloth"),
        KickClips = AudioClips.FindAll("kick"),
        SpecialKickClips = AudioClips.FindAll("kick"),
        WoodStickHit = AudioClips.FindAll("swing"),
        GoldenAxeWhooshClips = AudioClips.FindAll("swing_super"), goldenAxe = Lent.SuperPickaxe.id,
        GetMovementClips = AudioClips.FindAll("hero_hup"),
        SaveHappyClips = AudioClips.FindAll("hero_yay"),
        PlayPumpingClips = AudioClips.FindAll("pump"),
        WateringClips = AudioClips.FindAll("watering"),
        CookingClips = AudioClips.FindAll("cooking"),
        PutOutFireClips = AudioClips.FindAll("extinguisher_loop"),
        WheelEngineClips = AudioClips.FindAll("wheel_loop"),
        WheelTireClips = AudioClips.FindAll("tire_loop"),
        UpToTowerAnimClip = AudioClips.FindAll("climb"),
    };
}
