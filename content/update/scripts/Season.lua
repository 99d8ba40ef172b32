-- The feast of lamps: paper flags over the court, and news of it.
return {
    garland = "Scenes/Garland",
    news = {
        zh = "今晚的告示：\n灯节开始了！\n请把彩旗挂好。",
        en = "Tonight's notice:\nthe feast begins!\nMind the flags.",
    },
    read = { zh = "你把一面松了的彩旗重新系好。", en = "You tie a loose flag a little tighter." },
}
