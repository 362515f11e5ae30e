using Guest = Kettlorum.Game.Economy.StructConfig.LinealConsumerDTO.ConsumersWave.ConsumerDTO;
using Wave = Kettlorum.Game.Economy.StructConfig.LinealConsumerDTO.ConsumersWave;

namespace Kettlorum.Tests.Core;

public class ConfigTests
{
    [Fact]
    public void Scripted_day_lists_its_orders_and_skips_empty_guests_and_waves()
    {
        static Guest Order(params string[] dishes) => new([.. dishes], ConsumerPosition.UP_SPAWN);
        var day = new StructConfig.LinealConsumerDTO(
            3,
            [new Wave([Order("tea", "cake"), Order("tea"), new Guest(null, default)]), new Wave(null)]
        );
        Assert.Equal(["tea", "cake", "tea"], day.GetFixedMenu());
        Assert.Equal([2, 1], day.GetOrderSize());
        Assert.Equal([3], day.GetCostumersByWave());
    }

    [Fact]
    public void Outfit_thumbnail_offsets_are_read_from_the_content() =>
        Assert.Equal(new Vector2(-16.6f, .1f), ThumbConfig.outfit_thumb_pos["hair_girl_newyear_2"]);

    [Fact]
    public void Newest_cafe_is_never_the_food_truck() => Assert.True(GameConfig.Get_New_Restaurant_ID() > StageId.FTR);
}
