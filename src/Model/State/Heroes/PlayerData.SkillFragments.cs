using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The player's pages of skill books. The player can make a book from a certain number of pages.</content>
public sealed partial class PlayerData
{
    /// <summary>
    /// Raised when the server has sent how many pages of skill books the player has. Handlers receive two lists with ids of skills. The first list
    /// contains all skills whose number of pages has changed, including new skills. The second list contains only the new skills, which were not in
    /// <see cref="SkillFragments"/> before. There is one exception: if <see cref="SkillFragments"/> was completely empty before, the second list is
    /// empty too, although all skills are new.
    /// </summary>
    public Notice<List<long>, List<long>> OnSkillFragmentChanged { get; } = new();

    public List<SkillFragment> SkillFragments { get; } = [];

    public int GetSkillFragmentBySkillId(int skillId) => OnSkillFragmentChanged.Of((int)(FindFragment((uint)skillId)?.Value ?? 0));

    public void UpdateSkillFragmentList(IEnumerable<SkillFragment> entries)
    {
        var isFirst = SkillFragments.Count == 0;
        var all = new List<long>();
        var added = new List<long>();
        foreach (var entry in entries)
        {
            var known = FindFragment(entry.Skillid);
            if (known?.Value == entry.Value)
                continue;
            all.Add(entry.Skillid);
            if (known != null)
            {
                known.Value = entry.Value;
                continue;
            }

            SkillFragments.Add(entry);
            if (!isFirst)
                added.Add(entry.Skillid);
        }

        OnSkillFragmentChanged.Raise(all, added);
    }

    private SkillFragment? FindFragment(uint skillId) => SkillFragments.Find(fragment => fragment.Skillid == skillId);

    private void OnSkillFragmentAck(NetMessage message)
    {
        if (message.Error == ErrorCode.NoError && message.GetData<SCSkillFragmentAck>() is { } reply)
            UpdateSkillFragmentList(reply.Skillfragment);
    }

    private void OnSkillFragmentNotify(NetMessage message)
    {
        if (message.Error != ErrorCode.NoError || message.GetData<SCSkillFragmentNtf>() is not { } push)
            return;
        UpdateSkillFragmentList(push.Skillfragment);
        NamedEvents.Send(Const.UIEvents.EVENT_UPDATE_SKILL_FRAGMENT_DATA);
    }
}
