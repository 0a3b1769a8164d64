using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>A mail to the player. Its text and award are only requested when the player opens the mail.</summary>
public sealed class LocalMailData(MailData mail)
{
    private bool isTaken = mail.IsGetAward;

    /// <summary>
    /// A function that Lua scripts can set to change how mail titles are shown to players. Receives the mail's type and its original title.
    /// </summary>
    public static Func<MailType, string, string?>? OnParseMailTitle { get; set; }

    public Action<bool>? OnIsReadChange { get; set; }

    public Action<bool>? OnIsGetAwardChange { get; set; }

    public ulong Id { get; } = mail.Id;

    public MailType MailType { get; } = mail.Type;

    public int SenderId { get; } = (int)(mail.Sender?.Id ?? 0);

    public string SenderName { get; } = mail.Sender?.Name ?? "";

    public int SenderIcon { get; } = (int)(mail.Sender?.Icon ?? 0);

    public int SenderTitle { get; } = (int)(mail.Sender?.Title ?? 0);

    /// <summary>Unix time at which the mail was sent.</summary>
    public long Timestamp { get; } = mail.SendTime;

    /// <summary>Date and time at which the mail was sent, in local time. <see cref="Date"/> is only the date.</summary>
    public string Time => Wording.Moment(LocalTime);

    public string Date => Wording.Date(LocalTime);

    public long TimeTicks => LocalTime.Ticks;

    public string Title { get; } = mail.Title;

    public bool HasAward { get; } = mail.HasAward;

    public bool HasDetailInfo { get; private set; }

    public string Content { get; private set; } = "";

    public Award? Award { get; private set; }

    public bool IsRead
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnIsReadChange?.Invoke(value);
        }
    } = mail.IsRead;

    /// <summary>Whether the mail has no award, or the player has already claimed it.</summary>
    public bool IsGetAward
    {
        get => !HasAward || isTaken;
        set
        {
            if (isTaken == value)
                return;
            isTaken = value;
            OnIsGetAwardChange?.Invoke(value);
        }
    }

    private DateTime LocalTime { get; } = Util.ConvertDateTime(mail.SendTime);

    /// <summary>Returns the title to show to the player.</summary>
    public string ParseTitle()
    {
        if (OnParseMailTitle?.Invoke(MailType, Title) is { Length: > 0 } title)
            return title;
        var isTextKey = MailType == MailType.TitleMail;
        return isTextKey ? Util._T(Title) : Title;
    }

    public void setDetail(MailDetailAck detail)
    {
        if (detail.Id != Id)
            return;
        HasDetailInfo = true;
        Content = detail.Content;
        Award = detail.Award;
        IsRead = true;
    }
}
