/*
 * Lists what a transaction can concern. ItemCode sorts the values into types: coins are soft
 * currency, stars, no_ads and avatar are persistent, and all others count as consumable, so a new
 * member is consumable until its switch says otherwise.
 */
namespace Tumbrix.Progression;

/// <summary>What a transaction is about. The names are the vocabulary of the reports, so they stay as they are.</summary>
public enum Item
{
    NotSet = 0,
    bricks = 1,
    coins = 2,
    shields = 3,
    stars = 4,
    skipets = 5,
    powerups = 6,
    cards_pack = 7,
    no_ads = 8,
    no_ads_temporal = 9,
    season_pass = 10,
    avatar = 11,
    card_unlock = 12,
    card_blueprints = 13,
    card_discover = 14,

    /// <summary>
    /// Single cards are numbered in blocks by kind: cannons from 100, mobs from 200, champions from
    /// 300, ultimates from 400. A new card takes the next free number of its block, leaving the
    /// existing values unchanged.
    /// </summary>
    card_cannon_regular = 100,
    card_cannon_rapid_fire = 101,
    card_cannon_shotgun = 102,
    card_cannon_lucky_shot = 103,
    card_cannon_big_bertha = 104,
    card_cannon_double = 105,
    card_cannon_triple = 106,
    card_cannon_sniper = 107,

    card_mob_normie = 200,
    card_mob_ninja = 201,
    card_mob_bear = 202,
    card_mob_soldier = 203,
    card_mob_chicken = 204,
    card_mob_alien = 205,
    card_mob_paper_bag = 206,
    card_mob_knight = 207,
    card_mob_bat = 208,
    card_mob_caveman = 209,
    card_mob_mini_blob = 210,

    card_champion_great_normie = 300,
    card_champion_mech = 301,
    card_champion_alien = 302,
    card_champion_fat_knight = 303,
    card_champion_big_blob = 304,
    card_champion_quorrel = 305,

    card_ultimate_mech = 400,
    card_ultimate_alien = 401,
    card_ultimate_rage = 402,
    card_ultimate_summon_gate = 403,

    xp_town_hall = 500,
    xp_expedition = 501,
    xp_defense = 502,
    xp_barracks = 503,
}
