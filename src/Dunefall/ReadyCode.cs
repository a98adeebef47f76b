using System;
using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Threading.Tasks;
using Dunefall.Content;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;

namespace Dunefall;

/// <summary>Compiles the game on other threads while the window opens. Otherwise it would halt wherever much is done
/// for the first time: when the village begins, when the first sand flies.</summary>
static class ReadyCode
{
    const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>First what draws the loading picture. With the physics library, whose first step would halt the
    /// village's first frame.</summary>
    static readonly Assembly[] rooms =
    [
        typeof(ReadyCode).Assembly,
        typeof(GameLoop).Assembly,
        Assembly.Load("Jitter2"),
        typeof(User).Assembly,
        typeof(Launch).Assembly,
    ];

    public static Task Prepare() => Task.Run(static () => Parallel.ForEach(
        rooms.SelectMany(static room => room.GetTypes())
            .Where(static type => !type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate))),
        new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) },
        static type =>
        {
            foreach (var method in type.GetMembers(Own).OfType<MethodBase>())
                if (!method.IsAbstract && !method.ContainsGenericParameters
                    && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl))
                    RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }));
}
