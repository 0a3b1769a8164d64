/*
 * Shows one speaker of a conversation at a time. Show turns a speaker code into a name, portrait
 * and friendship through Speaker.Of, then Paint and PutOnSide draw the portrait and place it on
 * its side. A governor's portrait needs a server request, so it is painted later, in a callback.
 * Show and Clear both advance the turn counter, and the callback compares it with its own copy to
 * drop a reply that comes too late.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Common;

/// <summary>
/// Shows the speaker's portrait and name and, for a hero, the friendship with the player. The player is on the right, all others are on the left.
/// </summary>
public sealed class SpeakerView : Component
{
    private const float FadeSeconds = 0.15f;

    /// <summary>Texture coordinates that show a portrait as it is painted. All people are painted facing left.</summary>
    private static readonly Rect asPainted = new(0, 0, 1, 1);
    /// <summary>
    /// Starts at the right edge and runs backwards with a width of -1, which flips the picture to
    /// face right.
    /// </summary>
    private static readonly Rect mirrored = new(1, 0, -1, 1);

    public Image CharacterPaint;
    public Label CharacterName;
    public Node NameBackground;
    public Node FriendshipNode;
    public Label FriendshipLevel;
    public ProgressBar FriendshipExp;

    /// <summary>
    /// Grows with each Show and Clear. A callback that holds an older number belongs to a speaker
    /// who has been replaced.
    /// </summary>
    private int turn;

    public void Clear()
    {
        turn++;
        CharacterPaint.Texture = null;
        CharacterPaint.Node.Active = false;
        CharacterName.Text = "";
        NameBackground.Active = FriendshipNode.Active = false;
    }

    public void Show(string code, MenuHelper.DialogDataWrapper talk)
    {
        var speaker = Speaker.Of(code, talk);
        CharacterName.Text = speaker.Name;
        NameBackground.Active = speaker.Name.Length > 0;
        Paint(speaker.PaintId, talk, isPlayer: code == Speaker.Player);
        PutOnSide(NameBackground, code == Speaker.Player);
        FriendshipNode.Active = talk.ShowFriendship && speaker.Friend != null;
        if (speaker.Friend is { } heroClass)
            ShowFriendship(heroClass);

        // Advance for all speakers, not just governors, so that a late reply can't paint a
        // governor over the next speaker.
        var asked = ++turn;
        if (code != Speaker.Governor)
            return;
        // Speaker.Of gives a governor no portrait id, so the earlier portrait stays up until this
        // reply arrives.
        WorldData.Instance.GetCity(Player.CurrentCityId, city =>
        {
            if (asked == turn && !IsDestroyed)
                Paint(Speaker.OfHero(city.Governor)?.PaintId, talk, isPlayer: false);
        }, isReq: true);
    }

    private void Paint(int? paintId, MenuHelper.DialogDataWrapper talk, bool isPlayer)
    {
        if (paintId is not { } id)
            return;
        talk.Appears?.Invoke(id, isPlayer);
        var before = CharacterPaint.Texture;
        CharacterPaint.Texture = id == Speaker.Nobody ? null : ResourceManager.getHeroPaintByPaintId(id);
        CharacterPaint.Node.Active = CharacterPaint.Texture != null;
        CharacterPaint.Uv = isPlayer ? asPainted : mirrored;
        PutOnSide(CharacterPaint.Node, isPlayer);
        // If the same person goes on speaking, the texture is unchanged, and skipping the fade
        // keeps the portrait from blinking at each sentence.
        if (CharacterPaint.Texture == before)
            return;
        CharacterPaint.Alpha = 0;
        Tween.Fade(CharacterPaint, 1, FadeSeconds).InRealTime();
    }

    /// <summary>
    /// Keeps the distance from the centre and sets only its sign, so repeated calls are harmless:
    /// an X of -320 becomes 320 for the player and stays -320 for others.
    /// </summary>
    private static void PutOnSide(Node thing, bool isPlayer)
    {
        var place = thing.LocalPosition;
        thing.LocalPosition = place with { X = MathF.CopySign(place.X, isPlayer ? 1 : -1) };
    }

    private void ShowFriendship(int heroClass)
    {
        var friendship = Player.GetHeroFriendshipByClass(heroClass);
        FriendshipLevel.Text = $"{friendship?.Level ?? 0}";
        // Fills the bar by the share of the level's experience: 30 of 120 gives 0.25. It is empty
        // if the friendship or the level's row is missing.
        FriendshipExp.Value = friendship != null && HeroFriendshipLevelUpTable.Instance.findByLevel(friendship.Level) is { } level
            ? (float)friendship.Exp / level.Exp
            : 0;
    }
}
