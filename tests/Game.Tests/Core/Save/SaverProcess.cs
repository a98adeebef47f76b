using System.Runtime.CompilerServices;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Tests.Core.Save;

/// <summary>Runs in place of the tests if this program is started with a folder in its environment. It is a game that
/// earns a coin and saves, over and over, until it is killed. It prints the number of coins that it has found in the
/// save, and then each number that was reported as saved.</summary>
static class SaverProcess
{
    public const string Folder = "DUNEFALL_SAVER";

#pragma warning disable CA2255
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Run()
    {
        if (Environment.GetEnvironmentVariable(Folder) is not { } folder)
            return;
        var keeper = new Keeper();
        new SavedGame(folder,
            () => [new SceneObject { keeper, new TemplateSaveKeysContainer { keys = { [keeper] = "keeper" } } }])
            .Start();
        var data = User.GetData();
        Console.WriteLine(keeper.number == data.GetMoneys() ? keeper.number : -1);
        Log.Written += (_, text) =>
        {
            if (text == "Data saved")
                Console.WriteLine(data.GetMoneys());
        };
        while (true)
        {
            data.AddMoneys(1, MoneyType.SoftCurrency);
            keeper.number++;
            data.SaveData();
        }
    }
}
