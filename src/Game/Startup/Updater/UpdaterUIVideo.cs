using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;

namespace Hufu.Game.Startup;

/// <summary>Plays the opening video and then disappears. If this edition of the game has no opening video, disappears at once.</summary>
public sealed class UpdaterUIVideo : FilmScreen
{
    public Button SkipButton;

    public void CloseVideo()
    {
        Log.Info("close video");
        Player.Stop();
        Node.Active = false;
    }

    protected override void OnStart()
    {
        if (!PlatformUtils.IsShowLoadVedio() && BuildConfig.Instance.UpdaterUIVideoCount == 0)
        {
            Node.Active = false;
            return;
        }

        var isPartner = PlatformUtils.IsTolvanWevroPlatform();
        SkipButton.Click.Set(CloseVideo);
        SkipButton.Node.Active = isPartner;
        StartTask(Play(ObfuscateAssetNames.GetObfuscatedName("video01.mp4"), loops: !isPartner));
    }

    protected override void OnLateUpdate()
    {
        if (Player.IsPrepared && Player.Frame >= Player.FrameCount - 1)
            CloseVideo();
    }
}
