/*
 * Numbers the perks 0 to 11 by position, so inserting or reordering members shifts the values.
 */
namespace Veltrane.Game.Configuration.Progress;

/// <summary>The kinds of timed perk.</summary>
public enum ETalentType
{
    ETalent0,
    ETalent1,
    ETalent2,
    ETalent3,
    ETalent4,
    ETalent5,
    ETalent6,
    ETalent7,
    ETalent8,
    ETalent9,
    ETalent10,
    ETalent11,
}
