using Hufu.Game.Platform;

namespace Hufu.Game.Startup;

/// <summary>The video behind the login screen, in editions that have one.</summary>
public sealed class LoginUIVideo : FilmScreen
{
    public static bool ShouldEnabled() => PlatformUtils.IsShowLoginVedio();

    public void Init()
    {
        Node.Active = ShouldEnabled();
        if (Node.Active)
            StartTask(Play("LoginBgVideo.mp4", loops: true));
    }
}
