using System.IO;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Assets;

namespace Dunefall.Game.DevTools;

/// <summary>Takes pictures of the world without the interface, and saves them under consecutive numbers. It uses its
/// own camera or, if it has none, the main camera.</summary>
public sealed class RealtimeCapture : Component
{
    static RealtimeCapture() => ProcessState.OnReset(() => instance = null);

    public static RealtimeCapture? instance { get; private set; }

    public (int x, int y) size = (512, 512);
    public required string outputPath;
    public Camera? captureCamera;

    protected override void OnCreate() => instance = this;

    protected override void Update()
    {
        if (Settings.GetSettings().isDebug && Keys.WentDown(MenuKey.Picture))
            Capture();
    }

    public void Capture()
    {
        if ((captureCamera ?? Camera.Main) is not { } camera)
            return;
        camera.sceneObject.SetActive(true);
        int number = 1;
        while (File.Exists(PathOf(number)))
            number++;
        try
        {
            Directory.CreateDirectory(outputPath);
            if (Screen.photographer?.Invoke(camera, size.x, size.y, PathOf(number)) == true)
                Log.Message($"The picture is in {PathOf(number)}", this);
            else
                Log.Warning($"No picture could be taken: {PathOf(number)}", this);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"No picture could be taken: {error.Message}", this);
        }
    }

    string PathOf(int number) => Path.Combine(outputPath, $"screenshot{number}.png");
}
