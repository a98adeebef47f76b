using System;
using System.IO;
using System.Linq;
using Dunefall.Content.Quests;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.UserLayer;
using Dunefall.Game.Quests.Steps;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Content.Tests;

public sealed class QuestTests : IDisposable
{
    readonly Stage stage = new();
    readonly string folder = Directory.CreateTempSubdirectory("dunefall").FullName;

    public QuestTests()
    {
        Launch.Begin(folder);
        stage.Run(0.5);
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_story_can_be_skipped_step_by_step_to_its_end()
    {
        var line = DiNodeExternal.Get<ValidatorsSequence>()!;
        for (int step = 0; step < QuestLine.Steps.Length - 1; step++)
        {
            Assert.Equal((step, QuestLine.Steps[step].Key), (line.CurrentID, line.lastActivatedQuest.sceneObject.name));
            line.Get<QuestStepDebug>()!.CompleteNextQuest();
            stage.Run(6);
        }
        Assert.Equal("soon", line.lastActivatedQuest.sceneObject.name);
        Assert.Empty(stage.Problems);
    }
}
