using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Ui;

namespace Hufu.Game.Startup;

/// <content>What the player sees: a painting, a status text, a progress bar and a dialog.</content>
public sealed partial class UpdaterUI
{
    public Node TopHintsObj;
    public Node BottomObj;
    public Label PromptLabel;
    public ProgressBar ProgressBar;
    public UpdaterDialog Dialog;
    public Image BgTexture;
    public UpdaterUIVideo Video;

    /// <summary>An animation that shows that the game is working.</summary>
    public Node? SpriteAnim;

    /// <summary>Shown instead of <see cref="SpriteAnim"/> in editions with their own animation.</summary>
    public UITextureFrameAnimation CustomAnim;

    /// <summary>
    /// The game's motto, which appears with an animation. The remote configuration decides whether the motto is shown instead of <see
    /// cref="SpriteAnim"/>.
    /// </summary>
    public ClipPlayer? Intro;

    private void SetPromptText(string text) =>
        PromptLabel.Text = Config.GetBool(RemoteConfigNames.UpdaterUI.HIDE_PROMPT, false) ? "" : text;

    private void Dress()
    {
        ProgressBar.Node.Active = false;
        PromptLabel.Node.Active = !PlatformUtils.HideUpdaterUIPrompt();
        TopHintsObj.Active = false;
        Intro?.Node.Active = false;
        if (PlatformUtils.GetUpdaterUIBg() is { } picture)
            BgTexture.Texture = picture;
        SetupCustomAnimation();
        Node.Add<UpdaterUIBackgroundChanger>().Init(BgTexture);
    }

    /// <summary>
    /// Shows the special loading animation of this edition of the game, if there is one. One picture contains all frames. A JSON text contains the
    /// number of frames per second and the size of a frame in pixels, for example {"fps":12,"width":64,"height":64}.
    /// </summary>
    private void SetupCustomAnimation()
    {
        CustomAnim.Node.Active = false;
        if (PlatformUtils.GetUpdaterAnimationConfig() is not { Length: > 0 } note || PlatformUtils.GetUpdaterAnimationImage() is not { } sheet)
            return;
        try
        {
            var frames = JsonSerializer.Deserialize<Dictionary<string, int>>(note) ?? [];
            CustomAnim.image = sheet;
            CustomAnim.framesPerSecond = frames.GetValueOrDefault("fps");
            CustomAnim.frameWidth = frames.GetValueOrDefault("width");
            CustomAnim.frameHeight = frames.GetValueOrDefault("height");
        }
        catch (JsonException fault)
        {
            Log.Error($"The note on the edition's animation can't be read: {fault.Message}");
            return;
        }

        CustomAnim.SetAspectRatio(KeepAspect.ByHeight);
        CustomAnim.Play();
        CustomAnim.Node.Active = true;
        SpriteAnim?.Active = false;
    }

    /// <summary>
    /// Plays the opening video if this edition of the game has one. The Korean edition plays the video at every start, and the game continues to load
    /// meanwhile. Other editions play the video only at the first start, and wait until the video has ended or the player has skipped it.
    /// </summary>
    private IEnumerator<Wait> ShowFirstVideo()
    {
        if (PlatformUtils.IsKorea())
            Video.Node.Active = true;
        if (!PlatformUtils.IsTolvanWevroPlatform() || !IsFirstOpen)
            yield break;
        Preferences.Set(FirstOpenKey, "1");
        if (!PlatformUtils.IsShowLoadVedio())
            yield break;
        BottomObj.Active = false;
        Video.Node.Active = true;
        yield return Wait.Until(() => !Video.Node.Active);
        BottomObj.Active = true;
    }

    private void ShowConfigured()
    {
        if (Config.GetBool("UpdaterUI.ShowVersionTopHint", false))
        {
            TopHintsObj.Active = true;
            TopHintsObj.GetInChildren<Label>()?.Text = Util._T("LOC_UPDATERUI_TOPVERSIONHINT_TXT");
        }

        var usesIntro = Config.GetBool(RemoteConfigNames.UpdaterUI.USE_TEXT_ANIM, false);
        Intro?.Node.Active = usesIntro;
        SpriteAnim?.Active = !usesIntro && !CustomAnim.Node.Active;
        PromptLabel.Node.Active = !Config.GetBool(RemoteConfigNames.UpdaterUI.HIDE_PROMPT, false);
    }
}
