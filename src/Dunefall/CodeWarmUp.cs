using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Threading.Tasks;
using Dunefall.Content;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;

namespace Dunefall;

/// <summary>Compiles the game's code on other threads while the window opens. Otherwise the game would stutter whenever
/// code runs for the first time, for example when the village begins or when the first sand flies.</summary>
static class CodeWarmUp
{
    const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public
        | BindingFlags.NonPublic;

    /// <summary>The code that draws the loading screen comes first. The physics library is included, because compiling
    /// it would delay the village's first frame.</summary>
    static readonly Assembly[] assemblies =
    [
        typeof(CodeWarmUp).Assembly,
        typeof(GameLoop).Assembly,
        Assembly.Load("Jitter2"),
        typeof(User).Assembly,
        typeof(Launch).Assembly,
    ];

    public static Task Prepare() => Task.Run(static () => Parallel.ForEach(
        assemblies.SelectMany(static assembly => assembly.GetTypes())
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
