using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>A ticker with the latest news of the guild, one line after another.</summary>
public sealed class GuildTicker : Component
{
    private const float UnitsPerSecond = 80;

    /// <summary>The visible area through which the text moves.</summary>
    public Panel Window;

    public Label TopTipLabel;

    /// <summary>Icon that shows whether the ticker is showing news at the moment.</summary>
    public Sprite TopStateSprite;

    private readonly Queue<string> lines = [];
    private bool isRunning;

    public void Begin(GuildHistoryInfo? newest)
    {
        lines.Clear();
        isRunning = false;
        if (newest != null)
            lines.Enqueue(Util.GetMsgToHistoryList(newest));
        Next();
    }

    /// <summary>Adds a line to the ticker. Ignores news about donations, since there is a separate list for them.</summary>
    public void Add(GuildHistoryInfo news)
    {
        if ((GuildHistoryType)news.Type == GuildHistoryType.EnumGuildHistoryTypeContribute || !Util.CheckGuildMsgReady(news.Type, news.Param))
            return;
        lines.Enqueue(Util.GetMsgToHistoryList(news));
        if (!isRunning)
            Next();
    }

    protected override void OnUpdate()
    {
        if (!isRunning)
            return;
        var place = TopTipLabel.Node.LocalPosition;
        place.X -= UnitsPerSecond * (float)Time.RealDelta;
        TopTipLabel.Node.LocalPosition = place;
        if (place.X < -Window.ClipSize.X / 2 - TopTipLabel.Area.Width)
            Next();
    }

    private void Next()
    {
        isRunning = lines.TryDequeue(out var line);
        TopTipLabel.Text = line ?? "";
        TopStateSprite.SpriteName = isRunning ? "Guild_Show" : "Guild_NoShow";
        TopTipLabel.Node.LocalPosition = new Vector3(Window.ClipSize.X / 2, 0, 0);
    }
}
