using System.Text.Json.Nodes;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Tables;

namespace Hufu.Game.Levels;

/// <summary>
/// Covers the screen while a level loads. The last picture of the old level burns away to reveal a painting, and a bar shows the progress.
/// </summary>
public sealed class LoadingScreen : GoSingleton<LoadingScreen>
{
    private const string EMBEDDED_TEXTURE_CONFIG = "LoadingScreenTextures";

    /// <summary>Seconds in which the last picture of the old level burns away.</summary>
    private const float DissolveSeconds = 2;

    /// <summary>Frame rate while a level loads. Loading continues with each frame, so a higher frame rate makes it faster.</summary>
    private const int LoadingFrameRate = 300;

    private const int PlayingFrameRate = 30;

    /// <summary>Holds everything that is visible while a level loads.</summary>
    public Node Cover;

    /// <summary>A picture of the screen from the moment before loading began. It burns away to reveal a painting.</summary>
    public Image Dissolve;

    public Image Background;
    public ProgressBar LoadingProgressBar;
    public Label Percent;
    public Label ProgressHint;
    public Node TopBarBackground;
    public Node BottomBarBackground;

    /// <summary>This picture and <see cref="WarningBackground"/> are only shown in the Vietnamese edition, where they are required.</summary>
    public Image LogoBackground;

    public Image WarningBackground;

    private readonly Material burning = new("Unlit/Burning");

    /// <summary>True when the loading screen has completely replaced the last picture of the old level. The new level can then be loaded.</summary>
    public bool Prepared { get; private set; }

    public float Progress
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            LoadingProgressBar.Value = value;
            Percent.Text = $"{(int)(value * 100)}%";
        }
    } = -1;

    public string HintText
    {
        get => ProgressHint.Text;
        set => ProgressHint.Text = value;
    }

    public void Play()
    {
        Prepared = false;
        Progress = 0;
        Dress();
        HintText = LocalizationManager.text("LOC_LOADINGSCREEN_START_LOADING");
        StopTasks();
        StartTask(BurnAway());
    }

    public void Stop()
    {
        Cover.Active = false;
        Background.Texture = null;
        Time.TargetFrameRate = PlayingFrameRate;
    }

    /// <summary>
    /// Returns a random picture for the loading screen. If this edition of the game (for example the Korean one) has its own pictures, only these are
    /// used.
    /// </summary>
    public static Texture? GetNextBackground()
    {
        if (EmbeddedTextures() is { Length: > 0 } own)
        {
            var name = own[Chance.Any.Next(own.Length)];
            var picture = StreamingAssets.GetTexture(name);
            if (picture == null)
                Log.Error($"LoadingScreen bg {name} from resources failed");
            return picture;
        }

        var rows = PaintBackgroundTable.Instance.filter(static row => row.IsLoadingScreen);
        if (rows.Count == 0)
            return null;
        var path = Const.ResourcePath.UI_CITY_BUILDING_BACKGROUND + rows[Chance.Any.Next(rows.Count)].BackgroundPaint;
        var background = ResourceManager.getTexture(path);
        if (background == null)
            Log.Error($"LoadingScreen bg {path} from asset bundle failed");
        return background;
    }

    protected override void _init()
    {
        Node.SurviveSceneLoads();
        Dissolve.Material = burning;
        Cover.Active = false;
    }

    private static string[] EmbeddedTextures() =>
        StreamingAssets.GetTextAssetsString(EMBEDDED_TEXTURE_CONFIG) is { } text && text.Trim().StartsWith('[')
            ? [.. JsonNode.Parse(text)!.AsArray().Select(static name => $"{name}").Where(static name => name.Length > 0)]
            : [];

    private static void ShowIfThere(Image image, Texture? picture)
    {
        image.Texture = picture;
        image.Node.Active = picture != null;
    }

    private void Dress()
    {
        var isKorea = PlatformUtils.IsKorea();
        var isVietnam = PlatformUtils.IsVietnam();
        TopBarBackground.Active = !isKorea && !isVietnam;
        BottomBarBackground.Active = !isKorea;
        ShowIfThere(LogoBackground, isVietnam ? StreamingAssets.GetTexture("VietnamLogo01") : null);
        ShowIfThere(WarningBackground, isVietnam ? StreamingAssets.GetTexture("VietnamLogo02") : null);
    }

    private IEnumerator<Wait> BurnAway()
    {
        Background.Texture = GetNextBackground();
        yield return Wait.EndOfFrame;
        Dissolve.Texture = Snapshot.Take();
        Cover.Active = Dissolve.Node.Active = true;
        Audio.Play(Const.SoundEffect.LOADING_SCREEN);
        Time.TargetFrameRate = LoadingFrameRate;
        for (var start = Time.RealNow; Time.RealNow - start < DissolveSeconds;)
        {
            burning.Set("_Amount", (float)(Time.RealNow - start) / DissolveSeconds);
            yield return Wait.Frame;
        }

        Dissolve.Node.Active = false;
        Dissolve.Texture = null;
        Prepared = true;
    }
}
