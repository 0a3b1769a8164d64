using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;

namespace Hufu.Game.Startup;

/// <summary>The video before the game. It hides itself at the end, or at once if there is no video.</summary>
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
