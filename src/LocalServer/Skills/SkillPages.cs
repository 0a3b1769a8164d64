using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Skills;

/// <summary>The pages of skill books that a player has collected. Pages for the same skill can be combined into a skill book.</summary>
/// <remarks>When the player has used all pages for a skill, the skill stays in the list with the number 0. The server only sends entries that are in
/// the list. Without this entry, the client would still show the old number.</remarks>
internal sealed class SkillPages : RulerPart, IPushed<SkillPages>
{
    public Dictionary<uint, uint> BySkill { get; } = [];

    public int Order => RecordOrder.Belongings;

    public IEnumerable<SkillFragment> Show() => BySkill.Select(pages => new SkillFragment { Skillid = pages.Key, Value = pages.Value });

    public void Add(uint skill, uint number) => BySkill[skill] = BySkill.GetValueOrDefault(skill) + number;

    public void Take(uint skill, uint number)
    {
        Refusal.Unless(number > 0 && BySkill.GetValueOrDefault(skill) >= number, ErrorCode.ItemNotEnough);
        BySkill[skill] -= number;
    }

    public void Push(SkillPages before) => Player.Push(MessageId.SCSkillFragmentNtf, new SCSkillFragmentNtf
    {
        Skillfragment = { Show().Where(pages => pages.Value != before.BySkill.GetValueOrDefault(pages.Skillid)) },
    });
}
