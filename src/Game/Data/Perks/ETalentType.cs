namespace Veltrane.Game.Data;

/// <summary>The kinds of perk. Each feature asks <see cref="TalentController.CheckTalentContains"/> for its own.</summary>
public enum ETalentType
{
    ETalent0,

    /// <summary>The timed coins come twice as often.</summary>
    ETalent1,

    /// <summary>Free ticket: levels cost nothing to start.</summary>
    ETalent2,

    /// <summary>A reward on each of the following days.</summary>
    ETalent3,

    /// <summary>Half as many coins again at the end of a level.</summary>
    ETalent4,

    /// <summary>The hurricane starts every level.</summary>
    ETalent5,

    /// <summary>The dice start every level.</summary>
    ETalent6,

    /// <summary>The King card starts every level.</summary>
    ETalent7,

    /// <summary>The rewards of the five-day purchase.</summary>
    ETalent8,

    /// <summary>A fifth more coins at the end of a level.</summary>
    ETalent9,

    /// <summary>The timed coins pay half as much again.</summary>
    ETalent10,

    /// <summary>No interstitial adverts.</summary>
    ETalent11,
}
