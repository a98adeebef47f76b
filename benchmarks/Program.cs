using Dunefall.Benchmarks;

(string name, Action run)[] all =
[
    ("start", Start.Run),
    ("frame", EmptyFrame.Run),
    ("physics", PhysicsStep.Run),
    ("area", FirstArea.Run),
    ("busy", BusyArea.Run),
    ("neighbours", Neighbours.Run),
    ("sand", Sand.Run),
    ("save", SavePass.Run),
    ("sound", SoundMixing.Run),
    ("effects", EffectPools.Run),
    ("tables", Tables.Run),
    ("window", Window.Run),
    ("places", Places.Run),
    ("journeys", Journeys.Run),
    ("village", GrownVillage.Run),
    ("slice", Slice.Run),
    ("coins", CoinShower.Run),
    ("kills", Kills.Run),
];

Console.WriteLine($"{"measure",-58} {"value",10} {"unit",-9} {"reference",10} {"limit",10}");
foreach (var (name, run) in all)
    if (args.Length == 0 || Array.IndexOf(args, name) >= 0)
        run();
